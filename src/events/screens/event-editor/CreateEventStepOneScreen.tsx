/*
 * Collects the fields of a new event and either creates it or carries its draft to the second
 * step. The form starts from the event type, the clock and, if there is one, the event to copy;
 * the field groups write to it through one change function. The header button runs proceed, which
 * answers with an alert or submits. Submitting builds the draft, and only after that does a public
 * event navigate on. The audience chosen in the second step is kept here, so that it is still
 * there when the user goes back and forth.
 */
import { useRef } from 'react';
import { EEventType } from '@/foundation/enums';
import { useAsk } from '@/foundation/flows/ask';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { handleEventImage } from '@/foundation/photos/uploads';
import { nowAt } from '@/foundation/places/local-time';
import { handleAlert } from '@/foundation/reporting/alert';
import { useNow } from '@/foundation/time/use-now';
import { GroupService } from '@/groups/service';
import { useForm } from '@/ui/form/use-form';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { usePageData } from '@/ui/page/use-page-data';
import { CoverPhoto } from '@/ui/photo/CoverPhoto';
import { useCoverPhoto } from '@/ui/photo/use-cover-photo';
import { dispatchCreateEvent } from '../../actions';
import { FormPage } from '../../components/FormPage';
import type { EventDraft } from '../../records';
import { BasicFields } from './fields/BasicFields';
import { FeeFields } from './fields/FeeFields';
import { OptionFields } from './fields/OptionFields';
import type { AudienceForm } from './rules/audience';
import { draftOfNewEvent } from './rules/drafts';
import { canBeCreated, type EventForm, formOfNewEvent } from './rules/event-form';
import { closedMessage } from './rules/options';
import { pastStartMessage } from './rules/times';
import { useCreator } from './use-creator';
import { useEventFee } from './use-event-fee';

/** Creates a group event, a game or a private event. A public event goes on to a second step. */
export default function CreateEventStepOneScreen({ navigation, route }: ScreenProps<'CreateEventStepOne'>) {
  const { groupId, eventType = EEventType.PublicEvent, copyEvent } = route.params;
  const isPublic = eventType === EEventType.PublicEvent;
  const ask = useAsk();
  const now = useNow();
  const creator = useCreator(groupId);
  const group = usePageData(groupId, GroupService.getGroupById, { reloadOn: [] });

  // The second step writes here through keepAudience, and the next press on the button hands the
  // value back to it. A ref is enough, because nothing on this page shows the audience and no
  // redraw is needed.
  const audience = useRef<AudienceForm>(undefined);
  const keepAudience = (chosen: AudienceForm) => {
    audience.current = chosen;
  };

  /** By the clock of the event's place; until one is chosen, that is the group's. */
  const nowThere = ({ location }: EventForm) => nowAt(location ?? group.value?.location, now);
  // The creator stands in as host until another is entered. This is laid over the values for
  // display and for sending, not written to the form, so it does not count as a change by the
  // user.
  const withHost = (entered: EventForm): EventForm => ({ ...entered, host: entered.host ?? creator.asHost });
  const form = useForm<EventForm, EventDraft>({
    start: formOfNewEvent(eventType, now, copyEvent),
    isStep: isPublic,
    // An audience lives outside the form's values, so it has to be counted here; otherwise leaving
    // would drop it without a question.
    hasDraft: (_entered, isChanged) => isChanged || audience.current !== undefined,
    // Checked again on submit: the start time may have passed while the form was open.
    check: (entered) => ({ start: pastStartMessage(entered.start, nowThere(entered)) }),
    send: async (entered): Promise<EventDraft> => {
      // The fee id is awaited before the draft is built. If it cannot be read, the send fails here
      // and nothing is created.
      const context = { eventType, groupId, ownerId: creator.userId, feeId: await fee.readFeeId() };
      const draft = draftOfNewEvent(withHost(entered), context);
      if (!isPublic) await ask(dispatchCreateEvent(draft, creator.memberId));
      return draft;
    },
    onSent: (data) => {
      if (!isPublic) return;
      // The group may not have been read. The second step then gets null and still opens.
      const groupDetails = group.now() ?? null;
      const wizard = { firstStep: route.key, audience: audience.current, keepAudience };
      navigate('CreateEventStepTwo', { data, groupDetails, copyEvent, ...wizard });
    },
  });
  const fields = { values: withHost(form.values), change: form.change, now: nowThere(form.values), isNew: true };
  const fee = useEventFee(form.values);
  const cover = useCoverPhoto({ upload: handleEventImage, onChange: (photo) => form.change({ photo }) });

  const isComplete = creator.isKnown && canBeCreated(fields.values, eventType, fields.now);
  const proceed = () => {
    // Only a public event must have a photo. For the other types this is false, and the refusal
    // depends on closedMessage alone.
    const photoMessage = isPublic && !form.values.photo && 'Please upload an event photo';
    const refusal = photoMessage || closedMessage(form.values, fields.now);
    return refusal ? handleAlert(refusal) : form.submit();
  };
  // A running upload blocks the button, since a draft sent now would lack the photo that is on its
  // way.
  useHeaderButton(navigation, proceed, { disabled: !isComplete || form.isSending || cover.isUploading });

  return (
    <FormPage>
      {isPublic ? (
        <CoverPhoto isUploading={cover.isUploading} onPress={cover.openSheet} photo={form.values.photo} />
      ) : null}
      <BasicFields {...fields} eventType={eventType} groupId={groupId} />
      <FeeFields {...fields} summary={fee.summary} />
      <OptionFields {...fields} eventType={eventType} />
      {cover.sheet}
    </FormPage>
  );
}
