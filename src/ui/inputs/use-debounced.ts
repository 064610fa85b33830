import { useEffect, useState } from 'react';
import { afterPause } from '@/foundation/time/pause';

/** The value, once it has stopped changing for `milliseconds`. */
export function useDebounced<Value>(value: Value, milliseconds = 300): Value {
  const [settled, setSettled] = useState(value);
  useEffect(() => {
    return afterPause(milliseconds, () => setSettled(value));
  }, [value, milliseconds]);
  return settled;
}
