import { useRef } from 'react';
import { useConfirm } from '@/ui/form/use-confirm';

/**
 * `useConfirm` that opens no dialog while the previous action is running: the spinner blocks touches, but not the
 * keyboard.
 */
export function useConfirmOnce(): ReturnType<typeof useConfirm> {
  const confirm = useConfirm();
  const isRunning = useRef(false);
  return (question) => {
    if (isRunning.current) return;
    const act = async () => {
      isRunning.current = true;
      try {
        await question.act();
      } finally {
        isRunning.current = false;
      }
    };
    confirm({ ...question, act });
  };
}
