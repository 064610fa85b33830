import { useEffect, useState } from 'react';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { watchAppState } from '@/platform/foreground';
import { useDraft } from '@/ui/form/use-draft';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { useLatest } from '@/ui/page/use-latest';
import { keepCoachingStep, navigateCoachingStep, navigateEditCoach } from '../../actions';
import { useAskOnce } from '../../components/use-ask-once';
import { INITIAL_COACH_DATA } from '../../initial-coach-data';
import { mapCoachData } from '../../map-coach-data';
import type { CoachFormData } from '../../records';
import { coachingOf } from '../../selectors';
import { FORM_STEPS } from './steps';

type StepNumber = keyof typeof FORM_STEPS;
type Change = Partial<CoachFormData>;

export type StepProps = ScreenProps<`CreateTrainingStep${StepNumber}`>;

const isSame = (one: CoachFormData, other: CoachFormData) =>
  (Object.keys(one) as (keyof CoachFormData)[]).every(
    (name) => JSON.stringify(one[name]) === JSON.stringify(other[name]),
  );

/**
 * The form state of one wizard step. The step edits a local copy of its own fields. The header button merges them into
 * the stored form and dispatches it to a flow, which opens the next screen. The button is disabled while `isBusy`.
 */
export function useStep(step: StepNumber, { navigation, route }: StepProps, isBusy = false) {
  const dispatch = useAppDispatch();
  const askOnce = useAskOnce(navigation);
  const { createCoachData, editCoachData, editedCoach } = useAppSelector(coachingOf);
  const edited = route.params?.edit ? editCoachData : null;
  const stored = edited ?? createCoachData;
  const { fields, isComplete } = FORM_STEPS[step];
  const [own, setOwn] = useState<Change>(() => Object.fromEntries(fields.map((name) => [name, stored[name]])));
  const form = { ...stored, ...own };
  useEffect(() => {
    // The draft may be discarded while this step is open below the list of listings.
    if (stored === INITIAL_COACH_DATA) setOwn({});
  }, [stored]);

  // The later steps leave what they hold to the wizard. With the first one the wizard is left, and a new listing's draft
  // stays as it was last stored.
  const found = edited && editedCoach ? mapCoachData(editedCoach) : stored;
  useDraft(() => step === 1 && !isSame(form, found));
  const keep = useLatest(() => {
    if (step !== 1 && !isSame(form, stored)) dispatch(keepCoachingStep(form, edited !== null));
  });
  useEffect(() => navigation.addListener('beforeRemove', () => keep.current()), [navigation, keep]);
  // The phone may end the app in the background.
  useEffect(() => watchAppState((state) => void (state === 'background' && keep.current())), [keep]);

  const submit = () => (edited ? askOnce(navigateEditCoach(form, step)) : askOnce(navigateCoachingStep(form, step)));
  useHeaderButton(navigation, submit, { disabled: isBusy || !isComplete(form) });

  /** Pass a function for a late change, such as after an upload, which must build on the latest form. */
  const change = (some: Change | ((form: CoachFormData) => Change)) =>
    setOwn((before) => ({ ...before, ...(typeof some === 'function' ? some({ ...stored, ...before }) : some) }));
  return { form, change };
}

/** The phone's photo library opens this long after the press. */
export const LIBRARY_OPENS_MS = 500;
