import { useEffect, useRef } from 'react';
import type { TextInput } from 'react-native';
import { afterPause } from '@/foundation/time/pause';

const MODAL_OPENS_MS = 300;

/** A ref for a text field that is focused once its modal has opened. Phones show no keyboard for an earlier focus. */
export function useFocusOnOpen(isWanted = true) {
  const input = useRef<TextInput>(null);
  useEffect(() => {
    if (!isWanted) return;
    return afterPause(MODAL_OPENS_MS, () => input.current?.focus());
  }, [isWanted]);
  return input;
}
