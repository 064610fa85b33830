/*
 * Draws one event as a card, with the day on the left and the time, title, group, answer counts
 * and buttons beside it. The event goes through useLatestEvent and then rowOf, which moves its
 * times into the event's zone. What depends on the present leaves rowOf as a function, and useNow
 * turns it into a value while rendering.
 */
import { StyleSheet, View } from 'react-native';
import type { AnswerCounts, EventInfo } from '@/events/records';
import { AnswerButtons } from '@/events/shared/AnswerButtons';
import { answerCountsText } from '@/events/shared/event-row';
import { useLatestEvent } from '@/events/shared/use-latest-event';
import { ColorSet } from '@/foundation/colors';
import { EEventType, ERSVPStatus } from '@/foundation/enums';
import { SectionMargin } from '@/foundation/grid';
import { formatEventTime } from '@/foundation/time/event-times';
import { type TimeText, useNow } from '@/foundation/time/use-now';
import { isOver, isoTimeToLocalTime } from '@/foundation/time/zones';
import { PressableCard } from '@/ui/rows/PressableCard';
import { SaidByCard } from '@/ui/rows/SaidByCard';
import { TextBody, TextCaption, TextHead } from '@/ui/text/texts';

/** What a row shows of its event. Days and times are in the event's time zone. */
interface EventRow extends Pick<EventInfo, 'eventType' | 'title' | 'rsvpStatus' | 'isCanceled'> {
  /** Of the month. */
  day: number;
  /** The day of the week, 0 for Sunday. */
  monthDay: number;
  /**
   * A function of the present and not a finished text, since the wording is worked out for a given
   * moment.
   */
  date: TimeText;
  hasBegun: (now: Date) => boolean;
  groupName: string;
  rsvpSummary?: AnswerCounts;
  hasParticipantLimit: boolean;
}

interface Props {
  event: EventInfo;
  isPast: boolean;
  /** Opens the event. */
  onPressGoing: () => void;
  onPressShare: () => void;
}

/**
 * Indexed by getDay, so Sunday has to come first.
 */
const WEEKDAYS = ['SUN', 'MON', 'TUE', 'WED', 'THU', 'FRI', 'SAT'];

function rowOf(event: EventInfo): EventRow {
  const { eventType, title, rsvpStatus, isCanceled, group, options, rsvpsSummary, schedule } = event;
  // Converted first, so that getDate and getDay give the day at the event's place. With
  // 2090-04-01T06:30:00 and America/Los_Angeles they give 31 and 5, which is FRI.
  const start = isoTimeToLocalTime(schedule.onStart, schedule.timeZone);
  const end = isoTimeToLocalTime(schedule.onEnd, schedule.timeZone);
  return {
    eventType,
    title,
    rsvpStatus,
    isCanceled,
    day: start.getDate(),
    monthDay: start.getDay(),
    date: (now) => formatEventTime(start, end, schedule.timeZone, now),
    // isOver gets the start and not the end, so this turns true once the start has passed, even if
    // the event is still running.
    hasBegun: (now) => isOver(start, schedule.timeZone, now),
    groupName: group.name,
    rsvpSummary: rsvpsSummary,
    hasParticipantLimit: options.hasParticipantLimit,
  };
}

export function EventListItem({ event, isPast, onPressGoing, onPressShare }: Props) {
  // The card reads from this row and not from the event prop. The two handlers stay bound to the
  // event that the caller passed in.
  const row = rowOf(useLatestEvent(event));
  const { day, monthDay, eventType, title, groupName, rsvpStatus, isCanceled } = row;
  const date = useNow(row.date);
  const hasBegun = useNow(row.hasBegun);
  // The card and its answer buttons share onPressGoing: no answer is stored here, the press just
  // opens the event. For past events the buttons, sharing included, are left out.
  return (
    <PressableCard
      accessibilityLabel={`${title}, ${date}`}
      onPress={onPressGoing}
      style={styles.row}
      testID="home-event"
    >
      <SaidByCard style={styles.day}>
        <TextHead size={2}>{day}</TextHead>
        <TextCaption size={1}>{WEEKDAYS[monthDay]}</TextCaption>
      </SaidByCard>
      <View style={styles.details}>
        <SaidByCard style={styles.texts}>
          <TextCaption size={1} weight={1}>
            {date}
          </TextCaption>
          <TextBody numberOfLines={1} weight={1}>
            {eventType === EEventType.Game ? <TextBody size={2}>{'vs. '}</TextBody> : null}
            {title}
          </TextBody>
        </SaidByCard>
        <TextCaption numberOfLines={2} size={1}>
          {groupName}
        </TextCaption>
        <TextCaption size={1}>{answerCountsText(row)}</TextCaption>
        {isPast ? null : (
          <AnswerButtons
            {...{ title, isCanceled, hasBegun, onPressGoing, onPressShare }}
            isGoing={rsvpStatus === ERSVPStatus.Going}
            isNotGoing={rsvpStatus === ERSVPStatus.NotGoing}
          />
        )}
      </View>
    </PressableCard>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: 4,
    paddingVertical: 16,
    paddingLeft: 12,
    paddingRight: SectionMargin,
    borderBottomWidth: 1,
    borderBottomColor: ColorSet.gray7,
    backgroundColor: ColorSet.white,
  },
  day: { alignItems: 'center', gap: 4, width: 56 },
  details: { flex: 1, gap: 4 },
  texts: { gap: 4 },
});
