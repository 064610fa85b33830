import { useEffect, useState } from 'react';

const POPUP_STAYS_MS = 1500;

/**
 * Holds the id of an item that an action has just succeeded for, as long as its `SuccessPopup` shows. Use the id as the
 * popup's `key`, so that the next success starts the animation again.
 */
export function useSuccessPopup() {
  const [id, show] = useState<number>();
  useEffect(() => {
    if (id === undefined) return;
    const timer = setTimeout(() => show(undefined), POPUP_STAYS_MS);
    return () => clearTimeout(timer);
  }, [id]);
  return [id, show] as const;
}
