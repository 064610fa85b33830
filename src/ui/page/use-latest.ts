import { useEffect, useRef } from 'react';

/** A ref to the value of the last render, for a callback that must keep its identity. */
export function useLatest<Value>(value: Value): { readonly current: Value } {
  const latest = useRef(value);
  useEffect(() => {
    latest.current = value;
  });
  return latest;
}
