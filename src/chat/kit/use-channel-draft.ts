import { useCallback, useSyncExternalStore } from 'react';
import type { UnsentStore } from '../client/unsent-store';
import type { ChatDraft } from '../records';

/** Subscribes to a part of what the user is writing in a channel. `pick` must not create a new object. */
export function useChannelDraft<Picked>(
  unsent: UnsentStore,
  channelId: string,
  pick: (draft: ChatDraft) => Picked,
): Picked {
  const subscribe = useCallback((listener: () => void) => unsent.subscribe(listener), [unsent]);
  return useSyncExternalStore(subscribe, () => pick(unsent.of(channelId).draft));
}
