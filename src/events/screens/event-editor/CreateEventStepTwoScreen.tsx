/*
 * Takes the draft of the first step from the route, lays the chosen audience over it and sends the
 * result to be created. Changed choices also flow back through keepAudience, so the first step can
 * pass them in again on the next visit.
 */
import { useEffect, useState } from 'react';
import { useAsk } from '@/foundation/flows/ask';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { useForm } from '@/ui/form/use-form';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { dispatchCreateEvent } from '../../actions';
import { FormPage } from '../../components/FormPage';
import { AudienceFields } from './fields/AudienceFields';
import { audienceOfNewEvent } from './rules/audience';
import { withAudience } from './rules/drafts';

/** Asks for a public event's audience and creates the event. The flow closes the screen. */
export default function CreateEventStepTwoScreen({ navigation, route }: ScreenProps<'CreateEventStepTwo'>) {
  const { data, groupDetails, copyEvent, audience, keepAudience, firstStep } = route.params;
  const ask = useAsk();
  // The state holds one start object for the life of the screen. The effect below compares by
  // reference, so a start built on each render would make an untouched form look changed.
  const [start] = useState(() => audience ?? audienceOfNewEvent(groupDetails, copyEvent));
  const { values, change, isSending, submit } = useForm({
    start,
    wizard: firstStep,
    send: (chosen) => ask(dispatchCreateEvent(withAudience(data, chosen))),
  });
  useEffect(() => {
    // What the user has only looked at is no draft.
    if (values !== start) keepAudience?.(values);
  }, [keepAudience, values, start]);
  useHeaderButton(navigation, submit, { disabled: !values.sport || !values.publicEventType || isSending });

  return (
    <FormPage>
      <AudienceFields change={change} isNew values={values} />
    </FormPage>
  );
}
