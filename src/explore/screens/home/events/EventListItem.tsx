import { StyleSheet, View } from 'react-native';
import type { AnswerCounts, EventInfo } from '@/events/records';
import { ColorSet } from '@/foundation/colors';
import { EEventType, ERSVPStatus } from '@/foundation/enums';
import { SectionMargin } from '@/foundation/grid';
import { formatEventTime } from '@/foundation/time/event-times';
import { isoTimeToLocalTime } from '@/foundation/time/zones';
import { Button, type ButtonProps } from '@/ui/buttons/Button';
import { Icon } from '@/ui/icons/Icon';
import { PressableCard } from '@/ui/rows/PressableCard';
import { TextBody, TextCaption, TextHead } from '@/ui/text/texts';

/** What a row tells of its event. Days and times are those of the event's zone. */
export interface EventRow extends Pick<EventInfo, 'eventType' | 'title' | 'rsvpStatus' | 'isCanceled'> {
  /** Of the month. */
  day: number;
  /** The day of the week, 0 for Sunday. */
  monthDay: number;
  date: string;
  groupName: string;
  rsvpSummary?: AnswerCounts;
  hasParticipantLimit: boolean;
}

interface Props extends EventRow {
  isPast: boolean;
  /** Opens the event. */
  onPressGoing: () => void;
  onPressShare: () => void;
}

const WEEKDAYS = ['SUN', 'MON', 'TUE', 'WED', 'THU', 'FRI', 'SAT'];

export function rowOf(event: EventInfo): EventRow {
  const { eventType, title, rsvpStatus, isCanceled, group, options, rsvpsSummary, schedule } = event;
  const start = isoTimeToLocalTime(schedule.onStart, schedule.timeZone);
  const end = isoTimeToLocalTime(schedule.onEnd, schedule.timeZone);
  return {
    eventType,
    title,
    rsvpStatus,
    isCanceled,
    day: start.getDate(),
    monthDay: start.getDay(),
    date: formatEventTime(start, end, schedule.timeZone),
    groupName: group.name,
    rsvpSummary: rsvpsSummary,
    hasParticipantLimit: options.hasParticipantLimit,
  };
}

function countsOf({ rsvpSummary, eventType, hasParticipantLimit }: EventRow): string {
  const { going = 0, notGoing = 0, none = 0, waiting = 0 } = rsvpSummary ?? {};
  const answered = `${going} Going ・ ${notGoing} Not Going `;
  if (eventType !== EEventType.PublicEvent) return `${answered}・ ${none} Not Replied`;
  return hasParticipantLimit ? `${answered}・ ${waiting} Waitlist` : answered;
}

function statusOf({ isCanceled, rsvpStatus, onPressGoing: onPress }: Props): ButtonProps {
  if (isCanceled) return { text: 'Event is cancelled', backgroundColor: 'gray8', textColor: 'gray6' };
  if (rsvpStatus === ERSVPStatus.Going) {
    const children = <Icon color="primary8" name="check" size={16} style={styles.check} />;
    return { text: 'You are going', backgroundColor: 'primary10', textColor: 'primary8', children };
  }
  if (rsvpStatus === ERSVPStatus.NotGoing) {
    return { text: "You're not going.", backgroundColor: 'gray2', textColor: 'white', onPress };
  }
  return { text: 'Going?', backgroundColor: 'gray8', textColor: 'gray2', onPress };
}

export function EventListItem(props: Props) {
  const { day, monthDay, date, eventType, title, groupName, isPast, onPressGoing, onPressShare } = props;
  return (
    <PressableCard accessibilityLabel={`${title}, ${date}`} onPress={onPressGoing} style={styles.row}>
      <View style={styles.day}>
        <TextHead size={2}>{day}</TextHead>
        <TextCaption size={1}>{WEEKDAYS[monthDay]}</TextCaption>
      </View>
      <View style={styles.details}>
        <TextCaption size={1} weight={1}>
          {date}
        </TextCaption>
        <TextBody numberOfLines={1} weight={1}>
          {eventType === EEventType.Game ? <TextBody size={2}>{'vs. '}</TextBody> : null}
          {title}
        </TextBody>
        <TextCaption size={1}>{groupName}</TextCaption>
        <TextCaption size={1}>{countsOf(props)}</TextCaption>
        {isPast ? null : (
          <View style={styles.buttons}>
            <Button {...statusOf(props)} style={styles.status} />
            <Button accessibilityLabel="Share" backgroundColor="gray8" onPress={onPressShare} style={styles.share}>
              <Icon name="iconOutlineGray2NavigationShare" size={16} />
            </Button>
          </View>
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
  buttons: { flexDirection: 'row', gap: 8, marginTop: 8 },
  status: { flex: 1 },
  check: { marginRight: 6 },
  share: { width: 32 },
});
