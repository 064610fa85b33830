/*
 * Turns a bar variant into texts and buttons; which variant applies is decided by the caller.
 * Variants that leave the user nothing to do become one disabled button, and joining becomes one
 * active button. Those about an answer share a layout that places text, caption, buttons and the
 * member button in a row. Presses only call the handlers from the props, so the bar changes when
 * the caller passes a new variant.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ColorKey } from '@/foundation/colors';
import { EEventType } from '@/foundation/enums';
import { BlackButton } from '@/ui/buttons/BlackButton';
import { GrayButton } from '@/ui/buttons/GrayButton';
import { OutlineButton } from '@/ui/buttons/OutlineButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { BottomBar as BottomBarWrapper } from '@/ui/layout/BottomBar';
import { LiveArea } from '@/ui/text/LiveArea';
import { TextBody, TextCaption } from '@/ui/text/texts';
import { useLiveText } from '@/ui/text/use-live-text';
import type { EventInfo } from '../../../records';
import { HAS_BEGUN } from '../../../shared/event-row';
import { hasWaitlist, isFull } from '../event-state';
import type { BarVariant } from './bar-variant';

interface BottomBarProps {
  variant: BarVariant;
  event: EventInfo;
  /** How many guests the user's answer brings. */
  guests: number;
  /** Rendered next to the RSVP buttons. */
  memberButton: ReactNode;
  onGoingPress: () => void;
  onNotGoingPress: () => void;
  onJoinPress: () => void;
}

/**
 * Undefined for 0, so that no caption is rendered; 1 gives "1 guest" and 3 gives "3 guests".
 */
const guestsText = (guests: number) => (guests > 0 ? `${guests} guest${guests > 1 ? 's' : ''}` : undefined);

/** The user's answer and the ways to change it. A filled button shows the answer, and does nothing. */
export function BottomBar(props: BottomBarProps) {
  // The wrapper is rendered for the empty variant too, which keeps its minimum height on the page
  // while Variant returns null.
  return (
    <BottomBarWrapper spaceBelow={20} style={styles.wrapper} testID="answer-bar">
      <Variant {...props} />
    </BottomBarWrapper>
  );
}

/**
 * There is no default case. A new variant without its own case would render nothing, and because
 * ReactNode includes undefined, the return type alone does not demand one.
 */
function Variant(props: BottomBarProps): ReactNode {
  const { variant, event, guests, memberButton, onGoingPress, onNotGoingPress, onJoinPress } = props;
  // Narrow buttons stand beside a text and have just a minimum width, while wide ones stretch to
  // share a row that has no text.
  const narrow = { size: 'large', style: styles.narrow } as const;
  const wide = { size: 'large', style: styles.wide } as const;
  // Used for both "going" and "waiting": giving up a place and leaving the waitlist go through the
  // same handler.
  const notGoing = <OutlineButton {...narrow} onPress={onNotGoingPress} text="Not going" />;

  switch (variant) {
    case 'empty':
      return null;
    case 'canceled':
      return <PrimaryButton disabled size="large" text="Event is canceled" />;
    case 'past':
      return <GrayButton disabled size="large" text="Past Event" />;
    case 'begun':
      return <GrayButton disabled size="large" text={HAS_BEGUN} />;
    case 'closed':
      return <GrayButton disabled size="large" text="RSVP is closed" />;
    case 'uninvited':
      return <GrayButton disabled size="large" text="By invitation only" />;
    case 'pending':
      return <OutlineButton disabled size="large" text="Pending" />;
    case 'join':
      return <PrimaryButton onPress={onJoinPress} size="large" text="Join this group" />;
    case 'going':
      return (
        <EventBottomBar caption={guestsText(guests)} memberButton={memberButton} text="You are going.">
          {notGoing}
          <PrimaryButton {...narrow} text="Going" />
        </EventBottomBar>
      );
    case 'notGoing': {
      // Someone who declined can come back unless the event is full and has no waitlist. With free
      // places the second button reads "Going"; when full with a waitlist it reads "Waitlist";
      // when full without one it is left out and the caption says why. Both labels call the same
      // handler, so telling the two apart is not done here.
      const isClosed = isFull(event) && !hasWaitlist(event);
      return (
        <EventBottomBar
          caption={isClosed ? 'This event is full.' : undefined}
          captionColor="gray4"
          memberButton={memberButton}
          text="You are not going."
        >
          <BlackButton {...narrow} text="Not going" />
          {isClosed ? null : (
            <OutlineButton {...narrow} onPress={onGoingPress} text={isFull(event) ? 'Waitlist' : 'Going'} />
          )}
        </EventBottomBar>
      );
    }
    case 'waiting':
      return (
        <EventBottomBar memberButton={memberButton} text="You are on the waitlist.">
          {notGoing}
          <PrimaryButton {...narrow} text="Waitlist" />
        </EventBottomBar>
      );
    // Offers only the waitlist, whereas "noPlace" below offers only declining.
    case 'full':
      return (
        <EventBottomBar caption="(Join the waitlist)" memberButton={memberButton} text="Are you going?">
          <OutlineButton {...narrow} onPress={onGoingPress} outLineColor="primary8" text="Waitlist" />
        </EventBottomBar>
      );
    case 'noPlace':
      return (
        <EventBottomBar memberButton={memberButton} text="This event is full.">
          <OutlineButton {...narrow} onPress={onNotGoingPress} text="Not Going" />
        </EventBottomBar>
      );
    // A public event gets the single button "Going?", with no way to decline; other events get
    // both choices. No text is passed, so the buttons fill the row.
    case 'unanswered': {
      const isPublic = event.eventType === EEventType.PublicEvent;
      return (
        <EventBottomBar memberButton={memberButton}>
          {isPublic ? null : <OutlineButton {...wide} onPress={onNotGoingPress} text="Not Going" />}
          <OutlineButton
            {...wide}
            onPress={onGoingPress}
            outLineColor="primary8"
            text={isPublic ? 'Going?' : 'Going'}
          />
        </EventBottomBar>
      );
    }
  }
}

interface EventBottomBarProps {
  text?: string;
  caption?: string;
  captionColor?: ColorKey;
  memberButton: ReactNode;
  /** The buttons. */
  children: ReactNode;
}

/**
 * Whether there is a text decides the layout. With one, the text takes the free width and the
 * buttons keep their own; without one, both button containers stretch across the row.
 */
function EventBottomBar({ text, caption, captionColor = 'secondary9', memberButton, children }: EventBottomBarProps) {
  // The variants that use this component return it at the same position, so React keeps it mounted
  // from one to the next and the hook sees the text change, for example from "You are not going."
  // to "You are going."
  useLiveText(text);
  return (
    <View style={[styles.row, styles.wrapping]}>
      <LiveArea style={text ? styles.answer : styles.noAnswer}>
        {text ? <TextBody>{text}</TextBody> : null}
        {caption ? <TextCaption color={captionColor}>{caption}</TextCaption> : null}
      </LiveArea>
      <View style={[styles.row, !text && styles.wide]}>
        <View style={[styles.buttons, !text && styles.wide]}>{children}</View>
        {memberButton}
      </View>
    </View>
  );
}

/**
 * The text area stays rendered without a text, so noAnswer takes it out of the flow; otherwise it
 * would still claim a gap beside the buttons.
 */
const styles = StyleSheet.create({
  // Has the same height without buttons, so that the page doesn't jump when they appear.
  wrapper: { minHeight: 80, paddingTop: 20 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  // On a narrow phone the buttons go below the text when there is one for the member too.
  wrapping: { flexWrap: 'wrap', justifyContent: 'flex-end' },
  answer: { flex: 1, minWidth: 96 },
  noAnswer: { position: 'absolute' },
  buttons: { flexDirection: 'row', gap: 13 },
  narrow: { minWidth: 73 },
  wide: { flex: 1 },
});
