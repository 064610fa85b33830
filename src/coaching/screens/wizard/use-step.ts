import { useState } from 'react';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { useAppSelector } from '@/foundation/store/hooks';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { navigateCoachingStep, navigateEditCoach } from '../../actions';
import { useAskOnce } from '../../components/use-ask-once';
import type { CoachFormData } from '../../records';
import { coachingOf } from '../../selectors';
import { FORM_STEPS } from './steps';

type StepNumber = keyof typeof FORM_STEPS;
type Change = Partial<CoachFormData>;

export type StepProps = ScreenProps<`CreateTrainingStep${StepNumber}`>;

/**
 * The form as a step shows it. The step works on a copy of its own fields, which its header button lays over the stored form;
 * the flows then open the next screen. The button waits while the step `isBusy`.
 */
export function useStep(step: StepNumber, { navigation, route }: StepProps, isBusy = false) {
  const askOnce = useAskOnce(navigation);
  const { createCoachData, editCoachData } = useAppSelector(coachingOf);
  const edited = route.params?.edit ? editCoachData : null;
  const stored = edited ?? createCoachData;
  const { fields, isComplete } = FORM_STEPS[step];
  const [own, setOwn] = useState<Change>(() => Object.fromEntries(fields.map((name) => [name, stored[name]])));
  const form = { ...stored, ...own };

  const submit = () => (edited ? askOnce(navigateEditCoach(form, step)) : askOnce(navigateCoachingStep(form, step)));
  useHeaderButton(navigation, submit, { disabled: isBusy || !isComplete(form) });

  /** Takes a function where the change comes late, as after an upload, and must build on the form as it is by then. */
  const change = (some: Change | ((form: CoachFormData) => Change)) =>
    setOwn((before) => ({ ...before, ...(typeof some === 'function' ? some({ ...stored, ...before }) : some) }));
  return { form, change };
}

/** The phone's photo library opens this long after the press. */
export const LIBRARY_OPENS_MS = 500;
