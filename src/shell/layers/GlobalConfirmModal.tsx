import { useEffect, useRef, useState } from 'react';
import { useStore } from 'react-redux';
import { closeGlobalConfirmModal } from '@/foundation/common/actions';
import { useAppSelector } from '@/foundation/store/hooks';
import type { RootState } from '@/foundation/store/state';
import { afterPause } from '@/foundation/time/pause';
import { ConfirmModal } from '@/ui/dialogs/ConfirmModal';

const OPENS_AFTER_MS = 500;

const dialogOnShow = ({ common }: RootState) => common.earlierModals[0] ?? common.globalModal;

/** Shows the dialogs that screens and flows ask for through the store, one after the other. */
export function GlobalConfirmModal() {
  const store = useStore<RootState>();
  const asked = useAppSelector(dialogOnShow);
  const [isShown, setShown] = useState(false);
  // The store clears the dialog's content on close, but it must stay visible while the dialog fades out.
  const drawn = useRef(asked);
  if (isShown && asked.visible) drawn.current = asked;

  useEffect(() => {
    if (!asked.visible) setShown(false);
    else if (!isShown) return afterPause(OPENS_AFTER_MS, () => setShown(true));
  }, [asked.visible, isShown]);

  const close = () => {
    setShown(false);
    // The pressed button may have asked for the same dialog again: that one stays in the store and opens in turn.
    if (dialogOnShow(store.getState()) === drawn.current) store.dispatch(closeGlobalConfirmModal());
  };

  return <ConfirmModal {...drawn.current} setVisible={close} visible={isShown && asked.visible} />;
}
