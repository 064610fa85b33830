import { useRef } from 'react';
import { useLater } from '@/ui/page/use-later';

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
  const later = useLater();
  return {
    setStep: (next: ImagePickerStep) => {
      step.current = next;
    },
    onModalHide: () => {
      const work = steps[step.current];
      step.current = ImagePickerStep.None;
      if (work) later(work, PAUSE_MS);
    },
  };
}
