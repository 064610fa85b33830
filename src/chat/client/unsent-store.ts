import { getUnsentChat, removeUnsentChats, setUnsentChat } from '@/foundation/storage/unsent-chat';
import type { ChatDraft, ChatMessageInfo, ChatUpload } from '../records';

interface Unsent {
  draft: ChatDraft;
  /** Those on their way and those that have failed, oldest first. */
  messages: ChatMessageInfo[];
}

const NOTHING: Unsent = { draft: { text: '', uploads: [] }, messages: [] };

const attachmentOf = ({ kind, file, attachment }: ChatUpload) =>
  attachment ?? { type: kind, title: file.name, mime_type: file.mime };

export const attachmentsOf = (uploads: ChatUpload[]) => uploads.map(attachmentOf);

/**
 * What one user has written in each channel and the chat service does not have yet. It belongs to the user, not to the
 * client that sends it: a new client takes it over, and the device keeps it until the user signs out.
 */
export class UnsentStore {
  private readonly channels: Map<string, Unsent>;
  private readonly listeners = new Set<(channelId: string) => void>();
  private readonly running = new Map<string, Promise<unknown>>();
  private hasChanged = false;
  private saving: Promise<void> | undefined;
  private isForgotten = false;

  constructor(
    private readonly userId: string,
    stored: Record<string, Unsent> = {},
  ) {
    this.channels = new Map(Object.entries(stored));
  }

  static async load(userId: string): Promise<UnsentStore> {
    return new UnsentStore(userId, (await getUnsentChat<Unsent>(userId)) ?? {});
  }

  /** The listener gets the id of the channel that has changed. Returns the function that unsubscribes. */
  subscribe(listener: (channelId: string) => void): () => void {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  }

  get channelIds(): string[] {
    return [...this.channels.keys()];
  }

  /** Immutable: every change replaces the draft or the list of messages. */
  of(channelId: string): Unsent {
    return this.channels.get(channelId) ?? NOTHING;
  }

  changeDraft(channelId: string, fields: Partial<ChatDraft>): void {
    this.change(channelId, { draft: { ...this.of(channelId).draft, ...fields } });
  }

  find(channelId: string, messageId: string): ChatMessageInfo | undefined {
    return this.of(channelId).messages.find(({ id }) => id === messageId);
  }

  /** Adds the message as the last one, or replaces it where it stands. */
  putMessage(channelId: string, message: ChatMessageInfo): void {
    const { messages } = this.of(channelId);
    const isKnown = this.find(channelId, message.id) !== undefined;
    this.change(channelId, {
      messages: isKnown ? messages.map((known) => (known.id === message.id ? message : known)) : [...messages, message],
    });
  }

  removeMessages(channelId: string, isGone: (message: ChatMessageInfo) => boolean): void {
    const { messages } = this.of(channelId);
    if (messages.some(isGone)) this.change(channelId, { messages: messages.filter((message) => !isGone(message)) });
  }

  /** Takes in how far an upload has come, whether its message is still being written or already waits for it. */
  changeUpload(channelId: string, { id }: ChatUpload, fields: Partial<ChatUpload>): void {
    const { draft, messages } = this.of(channelId);
    const isIn = (uploads: ChatUpload[] = []) => uploads.some((upload) => upload.id === id);
    const changed = (uploads: ChatUpload[] = []) =>
      uploads.map((upload) => (upload.id === id ? { ...upload, ...fields } : upload));
    if (isIn(draft.uploads)) this.changeDraft(channelId, { uploads: changed(draft.uploads) });
    const message = messages.find(({ uploads }) => isIn(uploads));
    if (!message) return;
    const uploads = changed(message.uploads);
    this.putMessage(channelId, { ...message, uploads, attachments: attachmentsOf(uploads) });
  }

  /** Does the work for a message or an upload, unless it is under way already, perhaps by an earlier client. */
  once<Result>(id: string, work: () => Promise<Result>): Promise<Result> {
    const known = this.running.get(id) as Promise<Result> | undefined;
    if (known) return known;
    const begun = work().finally(() => this.running.delete(id));
    this.running.set(id, begun);
    return begun;
  }

  /** What is still under way changes nothing any more. */
  async forget(): Promise<void> {
    this.isForgotten = true;
    this.channels.clear();
    await this.saving;
  }

  private change(channelId: string, fields: Partial<Unsent>): void {
    if (this.isForgotten) return;
    const { draft, messages } = { ...this.of(channelId), ...fields };
    const isEmpty = !draft.text && !draft.quoted && draft.uploads.length === 0 && messages.length === 0;
    if (isEmpty) this.channels.delete(channelId);
    else this.channels.set(channelId, { draft, messages });
    for (const listener of this.listeners) listener(channelId);
    this.hasChanged = true;
    this.saving ??= this.save();
  }

  /** One write at a time, so that the last one holds the latest state. */
  private async save(): Promise<void> {
    while (this.hasChanged && !this.isForgotten) {
      this.hasChanged = false;
      await setUnsentChat(this.userId, Object.fromEntries(this.channels));
    }
    this.saving = undefined;
  }
}

/** For the end of a session, even if its user is not known: no phone keeps what a user who has signed out did not send. */
export async function forgetUnsent(client: { unsent: UnsentStore } | null): Promise<void> {
  await client?.unsent.forget();
  await removeUnsentChats();
}
