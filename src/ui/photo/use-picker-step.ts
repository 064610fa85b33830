import { useRef } from 'react';
import { useAfterHide } from '@/ui/pickers/use-after-hide';

/** What a photo sheet opens once it has gone. */
export enum ImagePickerStep {
  None = 'None',
  PhotoLibrary = 'PhotoLibrary',
  ThemeSelector = 'ThemeSelector',
}

const PAUSE_MS = 100;

/** A row of a photo sheet calls `setStep`. That step runs once, a moment after the sheet has called `onModalHide`. */
export function usePickerStep(steps: Partial<Record<ImagePickerStep, () => unknown>>) {
  const step = useRef(ImagePickerStep.None);
  const { ask, onModalHide } = useAfterHide(PAUSE_MS, () => {
    steps[step.current]?.();
    step.current = ImagePickerStep.None;
  });
  const setStep = (next: ImagePickerStep) => {
    step.current = next;
    ask();
  };
  return { setStep, onModalHide };
}
