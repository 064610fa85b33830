/*
 * Renders the optional settings of the event form: deadline, participant limit with waitlist,
 * guests, recurrence and notification. Choices that a rule in `../rules/options` may refuse go
 * through `apply`, the others straight to `change`. The fields that belong to a switch are shown
 * only while it is on. Switching it off keeps the deadline, the limit or the guest count in the
 * form.
 */
import { View } from 'react-native';
import { EEventType } from '@/foundation/enums';
import { GutterWidth } from '@/foundation/grid';
import { SettingsInputItem, type SettingsInputItemProps } from '@/ui/rows/SettingsInputItem';
import { useDialog } from '../../../components/use-dialog';
import type { EventForm, TimedFieldsOf } from '../rules/event-form';
import {
  guestChoices,
  limitChoices,
  type OptionResult,
  pickLimit,
  switchDeadline,
  switchGuests,
  switchLimit,
} from '../rules/options';
import { latestDeadline } from '../rules/times';
import { FormSection } from './FormSection';
import { NumberField } from './NumberField';
import { TimeField } from './TimeField';

interface OptionFieldsProps extends TimedFieldsOf<EventForm> {
  eventType: EEventType;
  isNew: boolean;
  /**
   * Raises both the lowest limit on the wheel and the limit that the switch begins with. With 8
   * places taken the wheel offers 8 to 52; left out, it counts as 0 and the wheel offers 6 to 50.
   */
  placesTaken?: number;
}

/** Cancels the row's own margins, so that it lines up with the fields. */
const SwitchRow = (props: SettingsInputItemProps) => (
  <View style={{ marginHorizontal: -GutterWidth / 2 }}>
    <SettingsInputItem {...props} hideBottomBorder isParentMax={false} />
  </View>
);

export function OptionFields({ values, change, now, eventType, isNew, placesTaken }: OptionFieldsProps) {
  const { show, dialog } = useDialog();
  // The `refusal` key tells the two kinds of result apart. A refusal goes to the dialog and leaves
  // the form as it was. `switchLimit` has no refusal, so its result needs no such check.
  const apply = (result: OptionResult) => ('refusal' in result ? show({ text: result.refusal }) : change(result));
  const isPrivate = eventType === EEventType.PrivateEvent;
  // Hides the switch as well as the fields below it, so the limit fields stay away even if the
  // values say that a limit is on.
  const isNewAndPrivate = isNew && isPrivate;
  // Recurrence can be chosen only at creation, and `draftOfNewEvent` alone puts it into a draft.
  const canRecur = isNew && (eventType === EEventType.PublicEvent || eventType === EEventType.GroupEvent);

  // The limits of one field follow from the others and are worked out again on each render. The
  // deadline can't be later than `latestDeadline` of the current start. A limit of 3 leaves a
  // choice of 1 or 2 guests, and with 5 guests allowed a limit of 5 is refused, while 6 passes.
  return (
    <FormSection title="Optional Settings">
      <SwitchRow
        isOn={values.hasRegistrationDeadLine}
        onPress={(isOn) => apply(switchDeadline(isOn, values.start, now))}
        subtext="Set a different deadline than the end time of the event. "
        value="Registration Deadline"
      />
      {values.hasRegistrationDeadLine ? (
        <TimeField
          datePickerType={isNew ? 'rsvp' : 'default'}
          earliest={now}
          latest={latestDeadline(values.start)}
          onChange={(deadline) => change({ deadline })}
          title="Must Register by*"
          value={values.deadline}
        />
      ) : null}

      {isNewAndPrivate ? null : (
        <SwitchRow
          isOn={values.hasParticipantLimit}
          onPress={(isOn) => change(switchLimit(isOn, isNew, values, placesTaken))}
          subtext="Set a participant limit of the event. Once the limit is reached users can list themselves on the waitlist."
          value="Participant Limit"
        />
      )}
      {values.hasParticipantLimit && !isNewAndPrivate ? (
        <>
          <NumberField
            choices={limitChoices(placesTaken)}
            onChange={(limit) => apply(pickLimit(limit, values))}
            title={isNew ? 'Max Participants* (Between 6 - 50)' : 'Max Participants*'}
            value={values.participantLimit}
          />
          <SwitchRow
            isOn={values.isFifoEnabled}
            onPress={(isFifoEnabled) => change({ isFifoEnabled })}
            subtext="The first-in on waitlist will automatically move when the spot becomes available. "
            value="Waitlist - First In, First Out"
          />
        </>
      ) : null}

      <SwitchRow
        isOn={values.allowGuests}
        onPress={(isOn) => apply(switchGuests(isOn, values, isNew))}
        subtext="Set a guest limit to allow participants to bring guests up to 5."
        value="Guest"
      />
      {values.allowGuests ? (
        <NumberField
          choices={guestChoices(values)}
          onChange={(guests) => change({ guests })}
          title="Max Guest Limit*"
          value={values.guests}
        />
      ) : null}

      {canRecur ? (
        <SwitchRow
          isOn={values.isRecurring}
          onPress={(isRecurring) => change({ isRecurring })}
          subtext="You will repeat this event for next four weeks. "
          value="Recurring Event?"
        />
      ) : null}
      {isPrivate ? null : (
        <SwitchRow
          isOn={values.hasNotifyMembers}
          onPress={(hasNotifyMembers) => change({ hasNotifyMembers })}
          subtext={isNew ? 'Notify all group members when the event is created.' : undefined}
          value="Notify members"
        />
      )}
      {dialog}
    </FormSection>
  );
}
