import { useEffect, useState } from 'react';
import { afterPause } from '@/foundation/time/pause';

/** Follows a value once it has stayed the same for so long: one search for each pause in typing. */
export function useDebounced<Value>(value: Value, milliseconds = 300): Value {
  const [settled, setSettled] = useState(value);
  useEffect(() => {
    return afterPause(milliseconds, () => setSettled(value));
  }, [value, milliseconds]);
  return settled;
}
