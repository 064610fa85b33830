import { getOpenPayments, setOpenPayments } from '@/foundation/storage/open-payments';

export type RecordId = number | string;

/** A write that was sent, and of which nobody knows yet whether it was carried out. */
export interface OpenWrite {
  /** When it was last sent, in epoch milliseconds. */
  since: number;
  /** What stood there before it, and so can't be its result. */
  before: RecordId[];
  isPayment: boolean;
  /** As JSON. */
  details?: string;
}

export type OpenWrites = Map<string, OpenWrite>;

let ofSession: Promise<OpenWrites> | undefined;

const load = async (): Promise<OpenWrites> => new Map(Object.entries((await getOpenPayments<OpenWrite>()) ?? {}));

/** The open writes of this session. They don't outlive the app, but for the payments. */
export function openWrites(): Promise<OpenWrites> {
  ofSession ??= load();
  return ofSession;
}

/** Keeps the payments on the device: the app may be closed before the answer comes. */
export async function storePayments(writes: OpenWrites): Promise<void> {
  if (writes !== (await ofSession)) return;
  await setOpenPayments(Object.fromEntries([...writes].filter(([, { isPayment }]) => isPayment)));
}

/** What is left when the app is closed: only what is stored on the device. */
export function closeOpenWrites(): void {
  ofSession = undefined;
}

/** For the end of a session: the next user has written none of these. */
export async function forgetOpenWrites(): Promise<void> {
  closeOpenWrites();
  await setOpenPayments({});
}
