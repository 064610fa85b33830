/*
 * Draws a group as one pressable row: a thumbnail, an optional rating above the name, and an
 * arrow. It holds no state and leaves the effect of a press to its caller.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Icon } from '@/ui/icons/Icon';
import { Thumbnail } from '@/ui/images/Thumbnail';
import { Rating } from '@/ui/marks/Rating';
import { TextBody } from '@/ui/text/texts';

interface GroupItemProps {
  /**
   * Used only for the `testID`, such as `group-7`. `onPress` doesn't receive it.
   */
  id: number;
  name?: string;
  photo?: string;
  /** The star shows only with both. */
  rating?: number;
  /**
   * Compared with undefined and not tested for truth, so a group with a rating of 0 and 0 reviews
   * still shows its star.
   */
  reviewsCount?: number;
  onPress: () => void;
}

/** The small row that leads to a group. Its list gives it the side margins. */
export function GroupItem({ id, name = '', photo, rating, reviewsCount, onPress }: GroupItemProps) {
  return (
    <Pressable
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.held]}
      testID={`group-${id}`}
    >
      <Thumbnail style={styles.photo} uri={photo} />
      <View style={styles.texts}>
        {rating === undefined || reviewsCount === undefined ? null : (
          <Rating rating={rating} reviewsCount={reviewsCount} />
        )}
        <TextBody numberOfLines={2} weight={2}>
          {name}
        </TextBody>
      </View>
      <Icon name="rightArrow" size={16} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 10 },
  held: { opacity: 0.7 },
  photo: { width: 44, height: 44, borderRadius: 4 },
  texts: { flex: 1, gap: 2 },
});
