/*
 * Draws two buttons side by side: a wide one that states or asks for the user's answer, and a
 * narrow one that shares the event. `statusOf` turns the props into the text, colors and press
 * handler of the wide one, and `AnswerButtons` spreads the result onto a `Button`. No state is
 * kept here, so a new answer shows only once the parent passes changed flags.
 */
import { StyleSheet, View } from 'react-native';
import { Button, type ButtonProps } from '@/ui/buttons/Button';
import { Icon } from '@/ui/icons/Icon';
import { HAS_BEGUN } from './event-row';

export interface AnswerButtonsProps {
  /** The event's. */
  title: string;
  isCanceled?: boolean;
  /** Nobody can answer any more. */
  hasBegun?: boolean;
  isGoing?: boolean;
  /** Without it a user who has declined is asked "Going?" like anybody else. */
  isNotGoing?: boolean;
  /**
   * Reaches the button only in the states "Going?" and "You're not going."; the other states are
   * labels without a handler.
   */
  onPressGoing?: () => void;
  onPressShare?: () => void;
}

/**
 * The first case that fits wins. A canceled event reads "Event is cancelled" even with `isGoing`
 * set, and a user who goes still reads "You are going" after the event has begun.
 */
function statusOf({
  isCanceled,
  hasBegun,
  isGoing,
  isNotGoing,
  onPressGoing: onPress,
}: AnswerButtonsProps): ButtonProps {
  if (isCanceled) return { text: 'Event is cancelled', backgroundColor: 'gray8', textColor: 'gray6', isLabel: true };
  if (isGoing) {
    const children = <Icon color="primary8" name="check" size={16} style={styles.check} />;
    return { text: 'You are going', backgroundColor: 'primary10', textColor: 'primary8', children, isLabel: true };
  }
  if (isNotGoing) return { text: "You're not going.", backgroundColor: 'gray2', textColor: 'white', onPress };
  if (hasBegun) return { text: HAS_BEGUN, backgroundColor: 'gray8', textColor: 'gray6', isLabel: true };
  return { text: 'Going?', backgroundColor: 'gray8', textColor: 'gray2', onPress };
}

/** Under the row of an upcoming event: the user's answer, and the button that shares the event. */
export function AnswerButtons(props: AnswerButtonsProps) {
  const status = statusOf(props);
  return (
    <View style={styles.buttons}>
      <Button {...status} accessibilityLabel={`${status.text} ${props.title}`} style={styles.status} />
      <Button
        accessibilityLabel={`Share ${props.title}`}
        backgroundColor="gray8"
        onPress={props.onPressShare}
        style={styles.share}
      >
        <Icon name="iconOutlineGray2NavigationShare" size={16} />
      </Button>
    </View>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: 8, marginTop: 8 },
  status: { flex: 1 },
  check: { marginRight: 6 },
  share: { width: 32 },
});
