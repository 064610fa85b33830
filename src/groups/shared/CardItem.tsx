/*
 * Draws a group as a large pressable card with photo, rating, name, place, tags and one button
 * that depends on the user's standing in the group. The props go whole to `buttonOf`, which
 * returns the button's props, and the rest of the card is laid out from the same props. No state
 * is kept here, so the button changes only when the parent passes new flags or a new status.
 */
import { StyleSheet, View } from 'react-native';
import { EMemberStatus } from '@/foundation/enums';
import { Button, type ButtonProps } from '@/ui/buttons/Button';
import { Tag } from '@/ui/buttons/Tag';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { Rating } from '@/ui/marks/Rating';
import { PressableCard } from '@/ui/rows/PressableCard';
import { SaidByCard } from '@/ui/rows/SaidByCard';
import { TextCaption, TextHead } from '@/ui/text/texts';

export interface CardItemProps {
  name: string;
  address: string;
  photo?: string;
  memberCount: number;
  /** The labels of the group's type and of its age group. */
  type: string;
  age: string;
  rating: number;
  reviewsCount: number;
  /**
   * Read after `showJoined` and `showRequested`, which both override it.
   */
  memberStatus: EMemberStatus;
  /** The user has joined, or asked to join, on this screen. */
  showJoined?: boolean;
  showRequested?: boolean;
  onPress: () => void;
  onPressJoin: () => void;
  onVisitPress: () => void;
}

/**
 * Goes into the two buttons that get no `onPress`, since there is nothing left to do for a user
 * who has joined or asked.
 */
const INACTIVE_LOOK: ButtonProps = { backgroundColor: 'primary10', textColor: 'primary8' };

/**
 * The first match wins, so the order matters: with `showJoined` set and `memberStatus` at Enabled,
 * the button reads "Joined" and not "Visit".
 */
function buttonOf({ showJoined, showRequested, memberStatus, onVisitPress, onPressJoin }: CardItemProps): ButtonProps {
  if (showJoined) return { ...INACTIVE_LOOK, text: 'Joined' };
  if (showRequested || memberStatus === EMemberStatus.Requested) return { ...INACTIVE_LOOK, text: 'Pending' };
  if (memberStatus === EMemberStatus.Enabled) {
    return { text: 'Visit', backgroundColor: 'secondary9', textColor: 'white', onPress: onVisitPress };
  }
  // Any status not handled above ends here, not just None: with Invited, for example, the card
  // offers "Join".
  return { text: 'Join', backgroundColor: 'gray8', textColor: 'gray2', onPress: onPressJoin };
}

/** The large card of a group, filled by `useGroupCards`. Its list gives it the side margins. */
export function CardItem(props: CardItemProps) {
  const { name, address, photo, memberCount, type, age, rating, reviewsCount, onPress } = props;
  const button = buttonOf(props);
  return (
    <PressableCard accessibilityLabel={name} onPress={onPress} style={styles.card}>
      <ImageWrapper height={154} photoUrl={photo} style={styles.photo} width="100%" />
      <Rating rating={rating} reviewsCount={reviewsCount} />
      <SaidByCard>
        <TextHead numberOfLines={2} size={4}>
          {name}
        </TextHead>
      </SaidByCard>
      <TextCaption size={1}>{`${address} ∙ ${memberCount} members`}</TextCaption>
      <View style={styles.foot}>
        <View style={styles.tags}>
          <Tag marginBottom={0} size={1} text={`${type} Group`} />
          <Tag marginBottom={0} size={1} text={age} />
        </View>
        <Button {...button} accessibilityLabel={`${button.text} ${name}`} style={styles.button} />
      </View>
    </PressableCard>
  );
}

const styles = StyleSheet.create({
  card: { gap: 4, paddingVertical: 12 },
  photo: { marginBottom: 4, borderRadius: 8 },
  foot: { flexDirection: 'row', alignItems: 'flex-end' },
  tags: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', rowGap: 4, paddingVertical: 4 },
  button: { width: 'auto', minWidth: 76, paddingHorizontal: 8 },
});
