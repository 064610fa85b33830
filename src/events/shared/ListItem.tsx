/*
 * Draws one event as a pressable card with time, heading, place, attendance and picture, and with
 * answer buttons unless the event is past. The props from the list are first overlaid with what
 * `useLatestEvent` gives for the event, and every part of the row is then drawn from the merged
 * props. The time text and whether the event has begun both go through `useNow`, since they depend
 * on the current time.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { EEventType } from '@/foundation/enums';
import { type TimeText, useNow } from '@/foundation/time/use-now';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { EventKindPicture } from '@/ui/pictures/EventKindPicture';
import { PressableCard } from '@/ui/rows/PressableCard';
import { SaidByCard } from '@/ui/rows/SaidByCard';
import { TextCaption, TextHead } from '@/ui/text/texts';
import type { AnswerCounts, EventInfo } from '../records';
import { AnswerButtons, type AnswerButtonsProps } from './AnswerButtons';
import { answerCountsText, goingText, listItemOf } from './event-row';
import { useLatestEvent } from './use-latest-event';

/**
 * `hasBegun` is taken out of the buttons' props because the row wants a function of the time under
 * that name, where the buttons want a boolean.
 */
export interface ListItemProps extends Omit<AnswerButtonsProps, 'isNotGoing' | 'hasBegun'> {
  /** With it, the row also shows what was read of the event since its list was read. */
  event?: EventInfo;
  datetime: TimeText;
  hasBegun?: (now: Date) => boolean;
  title: string;
  location?: string;
  going: number;
  /** Shown for a public event and where no type is given; the other types have a picture of their own. */
  photo?: string;
  eventType?: EEventType;
  /** Counts every kind of answer, in place of the sentence on who is going. */
  showExtra?: boolean;
  rsvpSummary?: Omit<AnswerCounts, 'going'>;
  hasParticipantLimit?: boolean;
  /** A past event has no buttons. */
  isPast?: boolean;
  onPress: () => void;
}

/**
 * A type without an entry here, such as a public event, falls through to the photo in `Picture`.
 */
const KINDS: Partial<Record<EEventType, ComponentProps<typeof EventKindPicture>['kind']>> = {
  [EEventType.Game]: 'game',
  [EEventType.PrivateEvent]: 'private',
  [EEventType.GroupEvent]: 'group',
};

function Picture({ eventType = EEventType.PublicEvent, photo }: Pick<ListItemProps, 'eventType' | 'photo'>) {
  const kind = KINDS[eventType];
  if (kind) return <EventKindPicture kind={kind} />;
  // Also reached by a type that is neither public nor in `KINDS`. Its photo is held back, even if
  // one was passed.
  return (
    <ImageWrapper height="100%" photoUrl={eventType === EEventType.PublicEvent ? photo : undefined} width="100%" />
  );
}

function Attendance({ showExtra, going, rsvpSummary, eventType, hasParticipantLimit }: ListItemProps) {
  if (showExtra) {
    // The type of `rsvpSummary` has no `going`, so the count is merged in from its own prop. It
    // stands last and therefore wins over a `going` that the object may still carry: 4 in the
    // summary and 5 in the prop give 5.
    const text = answerCountsText({ rsvpSummary: { ...rsvpSummary, going }, eventType, hasParticipantLimit });
    return <TextCaption size={1}>{text}</TextCaption>;
  }
  return (
    <TextCaption color={going > 0 ? 'secondary9' : 'gray6'} size={1}>
      {goingText(going)}
    </TextCaption>
  );
}

/** The standard row of an event, filled by `listItemOf` or `memberListItemOf`. Its list gives it the side margins. */
export function ListItem(listed: ListItemProps) {
  const event = useLatestEvent(listed.event);
  // The location is set after the spread so that the row keeps the one its list passed. Without an
  // event `latest` is undefined, and spreading that below changes nothing.
  const latest = event && { ...listItemOf(event), rsvpSummary: event.summary, location: listed.location };
  // `latest` must come second to replace the older values. A key it holds wins even where its
  // value is undefined.
  const props = { ...listed, ...latest };
  const { title, location, photo, eventType, isPast, onPress } = props;
  const datetime = useNow(props.datetime);
  // Stays undefined when the list passes no function, which the buttons treat as not begun. It is
  // handed to them after `{...props}`, because the spread still contains the function.
  const hasBegun = useNow((now) => props.hasBegun?.(now));
  // For a game the title "Tigers" becomes "vs. Tigers". The buttons get the plain `title`, so
  // their spoken labels lack the "vs.".
  const heading = eventType === EEventType.Game ? `vs. ${title}` : title;
  return (
    <PressableCard
      accessibilityLabel={`${heading}, ${datetime}`}
      onPress={onPress}
      pressedStyle={styles.held}
      style={styles.row}
    >
      <View style={styles.top}>
        <View style={styles.texts}>
          <SaidByCard style={styles.heading}>
            <TextCaption color={isPast ? 'gray6' : 'primary8'} size={1} weight={1}>
              {datetime}
            </TextCaption>
            <TextHead numberOfLines={2} size={4}>
              {heading}
            </TextHead>
          </SaidByCard>
          <TextCaption numberOfLines={1} size={1}>
            {location}
          </TextCaption>
          <Attendance {...props} />
        </View>
        <View style={styles.picture}>
          <Picture eventType={eventType} photo={photo} />
        </View>
      </View>
      {isPast ? null : <AnswerButtons {...props} hasBegun={hasBegun} />}
    </PressableCard>
  );
}

const styles = StyleSheet.create({
  row: { gap: 4, paddingVertical: 16, borderBottomWidth: 1, borderBottomColor: ColorSet.gray7 },
  held: { opacity: 0.7 },
  top: { flexDirection: 'row', gap: 12 },
  texts: { flex: 1, gap: 4 },
  heading: { gap: 4 },
  picture: { width: 84, height: 56, overflow: 'hidden', borderRadius: 4 },
});
