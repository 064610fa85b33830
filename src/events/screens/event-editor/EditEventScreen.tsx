/*
 * Edits a stored event and merges the result with what others have saved in the meantime. Saving
 * compares three versions: the form as it was found, the form as edited, and the event as it
 * stands on the server at that moment. The checks run in a fixed order: the refusal in words, then
 * new participants if the fee was set, then a contested time, and the update comes last. Each of
 * the latter two stops the save with a dialog, and the form stays open with its values.
 */
import { openGlobalConfirmModal } from '@/foundation/common/actions';
import { EEventType } from '@/foundation/enums';
import { useAsk } from '@/foundation/flows/ask';
import { NothingToTell } from '@/foundation/flows/outcome';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { handleEventImage } from '@/foundation/photos/uploads';
import { handleAlert } from '@/foundation/reporting/alert';
import { useAppDispatch } from '@/foundation/store/hooks';
import { useNow } from '@/foundation/time/use-now';
import { zonedTime } from '@/foundation/time/zones';
import { useForm } from '@/ui/form/use-form';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { CoverPhoto } from '@/ui/photo/CoverPhoto';
import { useCoverPhoto } from '@/ui/photo/use-cover-photo';
import { dispatchUpdateEvent } from '../../actions';
import { FormPage } from '../../components/FormPage';
import type { EventInfo } from '../../records';
import { EventService } from '../../service';
import { AudienceFields } from './fields/AudienceFields';
import { BasicFields } from './fields/BasicFields';
import { FeeFields } from './fields/FeeFields';
import { OptionFields } from './fields/OptionFields';
import { audienceOfEvent } from './rules/audience';
import { canBeSaved, draftOfEdit } from './rules/drafts';
import { formOfEvent } from './rules/event-form';
import { contestedTimeQuestion, isTimeContested, mergeEdit, timeOf } from './rules/merge-edit';
import { closedMessage } from './rules/options';
import type { EventTimes } from './rules/times';
import { useEventFee } from './use-event-fee';
import { FEE_IS_FIXED, readPlacesTaken, useFeeLock } from './use-fee-lock';

/** The fields of both creation steps on one page, filled from the event. The saving flow returns to the event page. */
export default function EditEventScreen({ navigation, route }: ScreenProps<'EditEvent'>) {
  const { eventId, currentEvent: event } = route.params;
  const { eventType } = event;
  const isPublic = eventType === EEventType.PublicEvent;
  const dispatch = useAppDispatch();
  const now = useNow();
  // Event fields and audience share one flat form. The opened event and the one read on save both
  // pass through here, so the two can be compared field by field.
  const formOf = (stored: EventInfo) => ({ ...formOfEvent(stored, now), ...audienceOfEvent(stored) });
  const ask = useAsk();
  const lock = useFeeLock(eventId, event.ownerId);
  // Until the participants have been read, the count that came with the event is used.
  const placesTaken = lock.placesTaken ?? event.summary.going;

  const { values, change, setSaved, isTouched, isSending, submit } = useForm({
    start: formOf(event),
    withSpinner: true,
    send: async (edited, found): Promise<void> => {
      if (edited.isFeeSet && (await readPlacesTaken(eventId)) > 0) {
        // Somebody has joined meanwhile. The fee is given up, so that the rest can be saved.
        change({ feeSettings: found.feeSettings, isFeeSet: false });
        dispatch(openGlobalConfirmModal(FEE_IS_FIXED));
        // The dialog above has already told the user, so the send ends without a further message
        // and without counting as saved. As isFeeSet is now false, the next save skips this check.
        throw new NothingToTell();
      }
      // If either request fails, the save ends before anything is written.
      const [current, feeId] = await Promise.all([EventService.getEventById(eventId), fee.readFeeId()]);
      const standing = formOf(current);
      // An event opened at Saturday 6 PM, edited to Saturday 8 PM and moved by another admin to
      // Sunday 6 PM is contested. If the user left the time alone, the Sunday time simply stays.
      if (isTimeContested(found, edited, standing)) {
        askForTime(standing);
        throw new NothingToTell();
      }
      // Fields the user has not touched take their standing value. Whoever edits only the location
      // details keeps a title that was changed elsewhere.
      const draft = draftOfEdit(mergeEdit(found, edited, standing), current, feeId);
      await ask(dispatchUpdateEvent(eventId, draft, placesTaken, event));
    },
  });
  const askForTime = (theirs: EventTimes) => {
    const keepMine = () => {
      // Their time becomes the one the form was found with, so the repeated send no longer sees a
      // conflict and treats the user's time as an ordinary change. This has to happen before
      // submit.
      setSaved(timeOf(theirs));
      void submit();
    };
    // The values and the saved state get the same time and deadline, so the time no longer counts
    // as a change. Nothing is sent; the user still has to save any other edits.
    const takeTheirs = () => {
      const taken = { ...timeOf(theirs), deadline: theirs.deadline };
      setSaved(taken);
      change(taken);
    };
    const question = contestedTimeQuestion(theirs);
    dispatch(openGlobalConfirmModal({ ...question, onPress: keepMine, onCancel: takeTheirs }));
  };
  const nowThere = zonedTime(now, event.schedule.timeZone);
  const fields = { values, change, now: nowThere, isNew: false };
  const fee = useEventFee(values);
  const { photo } = values;
  const { isUploading, openSheet, sheet } = useCoverPhoto({
    upload: handleEventImage,
    onChange: (chosen) => change({ photo: chosen }),
    onRemove: photo && (() => change({ photo: undefined })),
  });

  const save = () => {
    // The form of the opened event goes along, so that the rules can tell what already stood from
    // what was entered now.
    const refusal = closedMessage(values, nowThere, formOf(event));
    return refusal ? handleAlert(refusal) : submit();
  };
  useHeaderButton(navigation, save, {
    disabled: !isTouched || !canBeSaved(values, eventType) || isSending || isUploading,
  });

  // Without a photo, an event that is not public shows no cover; the basic fields get the means to
  // add one instead.
  return (
    <FormPage>
      {isPublic || photo || isUploading ? (
        <CoverPhoto isUploading={isUploading} onPress={openSheet} photo={photo} />
      ) : null}
      <BasicFields
        {...fields}
        eventType={eventType}
        groupId={event.group.id}
        onAddPhoto={photo ? undefined : openSheet}
      />
      <FeeFields {...fields} mayChange={lock.mayChange} summary={fee.summary} />
      {isPublic ? <AudienceFields {...fields} /> : null}
      <OptionFields {...fields} eventType={eventType} placesTaken={placesTaken} />
      {sheet}
      {lock.dialog}
    </FormPage>
  );
}
