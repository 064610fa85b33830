import { useEffect } from 'react';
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
  const { values, change, isSending, submit } = useForm({
    start: audience ?? audienceOfNewEvent(groupDetails, copyEvent),
    wizard: firstStep,
    send: (chosen) => ask(dispatchCreateEvent(withAudience(data, chosen))),
  });
  useEffect(() => keepAudience?.(values), [keepAudience, values]);
  useHeaderButton(navigation, submit, { disabled: !values.sport || !values.publicEventType || isSending });

  return (
    <FormPage>
      <AudienceFields change={change} isNew values={values} />
    </FormPage>
  );
}
