import { useEffect, useRef } from 'react';
import { afterPause } from '@/foundation/time/pause';
import type { TextInput } from '@/ui/inputs/TextInput';

const MODAL_OPENS_MS = 300;

/** The reference for a modal's text field that takes the focus once the modal has come in. Phones show no keyboard for a focus that comes earlier. */
export function useFocusOnOpen(isWanted = true) {
  const input = useRef<TextInput>(null);
  useEffect(() => {
    if (!isWanted) return;
    return afterPause(MODAL_OPENS_MS, () => input.current?.focus());
  }, [isWanted]);
  return input;
}
