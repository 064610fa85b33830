import { sendAgain } from '@/foundation/http/send-again';
import { holdSession } from '@/foundation/http/session';
import { noteFailure } from '@/foundation/reporting/faults';

interface Held {
  /** What the back end holds in the end. */
  isOn: boolean;
  /** Why the newest press could not be stored: hand it to `openGlobalFailModal`. */
  error?: unknown;
}

interface Toggle {
  /** What the back end holds, as far as the app knows. */
  isOn: boolean;
  /** A call has failed, so it may hold the opposite: the answer alone can have been lost. */
  isUnsure: boolean;
  error?: unknown;
  newest?: symbol;
  calls: Promise<void>;
}

const underWay = new Map<string, Toggle>();

/**
 * Stores the new state of a like, a switch or anything else that is pressed on and off. The calls for one `item` go out one
 * after another, and of the presses that come meanwhile only the newest is sent: so the last one wins.
 *
 * Resolves with undefined if a newer press has taken over. It never rejects.
 */
export async function storeToggle(
  item: string,
  isOn: boolean,
  send: () => Promise<unknown>,
): Promise<Held | undefined> {
  const toggle = underWay.get(item) ?? { isOn: !isOn, isUnsure: false, calls: Promise.resolve() };
  underWay.set(item, toggle);
  const mine = Symbol(item);
  toggle.newest = mine;
  const checkSession = holdSession();

  toggle.calls = toggle.calls.then(async () => {
    const isStored = toggle.isOn === isOn && !toggle.isUnsure;
    if (toggle.newest !== mine || isStored) return;
    try {
      checkSession();
      await sendAgain(send);
      Object.assign(toggle, { isOn, isUnsure: false, error: undefined });
    } catch (error) {
      noteFailure(error);
      Object.assign(toggle, { isUnsure: true, error });
    }
  });
  await toggle.calls;
  if (toggle.newest !== mine) return;
  underWay.delete(item);
  return { isOn: toggle.isOn, error: toggle.error };
}

interface Press {
  /** Names what is toggled and by whom: "event-comment-12-by-7". */
  item: string;
  isOn: boolean;
  send: () => Promise<unknown>;
  /** Shows a state. Until `write` has ended, what is read may not hold it yet: pass both on to `change` of `usePageData`. */
  show: (isOn: boolean, write?: Promise<unknown>) => void;
}

/**
 * `storeToggle` for a screen: shows the new state at once, and what the back end holds if that could not be stored.
 */
export async function pressToggle({ item, isOn, send, show }: Press): Promise<{ isStored: boolean; error?: unknown }> {
  const write = storeToggle(item, isOn, send);
  show(isOn, write);
  const held = await write;
  if (held) show(held.isOn);
  return { isStored: !held || held.isOn === isOn, error: held?.error };
}
