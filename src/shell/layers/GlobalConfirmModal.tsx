import { useEffect, useRef, useState } from 'react';
import { useStore } from 'react-redux';
import { closeGlobalConfirmModal } from '@/foundation/common/actions';
import { useAppSelector } from '@/foundation/store/hooks';
import type { RootState } from '@/foundation/store/state';
import { afterPause } from '@/foundation/time/pause';
import { ConfirmModal } from '@/ui/dialogs/ConfirmModal';

const OPENS_AFTER_MS = 500;

const firstUnread = ({ common }: RootState) => common.unreadModals[0];

/** Shows the dialogs that screens and flows ask for through the store, one after the other. */
export function GlobalConfirmModal() {
  const store = useStore<RootState>();
  const asked = useAppSelector(firstUnread);
  const isAsked = asked !== undefined;
  const [isShown, setShown] = useState(false);
  // The store forgets the dialog when it closes, but it must stay visible while it fades out.
  const drawn = useRef(asked);
  if (isShown && asked) drawn.current = asked;

  useEffect(() => {
    if (!isAsked) setShown(false);
    else if (!isShown) return afterPause(OPENS_AFTER_MS, () => setShown(true));
  }, [isAsked, isShown]);

  const close = () => {
    setShown(false);
    // The pressed button may have asked for the same dialog again: the new one stays in the store, and opens next.
    if (firstUnread(store.getState()) === drawn.current) store.dispatch(closeGlobalConfirmModal());
  };

  return <ConfirmModal {...drawn.current} setVisible={close} visible={isShown && isAsked} />;
}
