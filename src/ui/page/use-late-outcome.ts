import { useEffect, useEffectEvent, useState } from 'react';

/** A slow back end and card together take up to two minutes, and mostly far less. */
const READ_AFTER_SECONDS = [5, 10, 20, 35, 60, 90, 120];

/**
 * For a page that must show by itself what became of a write, once somebody knows. The function that it gives makes the page
 * `read` now and then for as long as the write may be under way; with `isExpected` that begins at once.
 */
export function useLateOutcome(read: () => unknown, isExpected = false): () => void {
  const [starts, setStarts] = useState(isExpected ? 1 : 0);
  const onTime = useEffectEvent(() => void read());
  useEffect(() => {
    if (starts === 0) return;
    const timers = READ_AFTER_SECONDS.map((seconds) => setTimeout(() => onTime(), seconds * 1000));
    return () => timers.forEach(clearTimeout);
  }, [starts]);
  return () => setStarts((count) => count + 1);
}
