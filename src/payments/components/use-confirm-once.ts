import { useRef } from 'react';
import { useConfirm } from '@/ui/form/use-confirm';

/** `useConfirm` that asks nothing while the last act is under way: the spinner blocks touches, but not a keyboard's keys. */
export function useConfirmOnce(): ReturnType<typeof useConfirm> {
  const confirm = useConfirm();
  const isUnderWay = useRef(false);
  return (question) => {
    if (isUnderWay.current) return;
    const act = async () => {
      isUnderWay.current = true;
      try {
        await question.act();
      } finally {
        isUnderWay.current = false;
      }
    };
    confirm({ ...question, act });
  };
}

/** A question that comes from a menu waits so long: iOS opens no dialog while the menu is still closing. */
export const MENU_CLOSES_MS = 500;
