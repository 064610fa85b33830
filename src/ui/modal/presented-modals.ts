import { useEffect } from 'react';

let count = 0;

/** Whether a sheet, a page modal or a modal route is up. */
export const isModalPresented = () => count > 0;

/** Counts the calling component for `isModalPresented` while it is mounted. */
export function useCountAsModal(isModal = true): void {
  useEffect(() => {
    if (!isModal) return;
    count += 1;
    return () => {
      count -= 1;
    };
  }, [isModal]);
}
