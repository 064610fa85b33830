import { StyleSheet, View } from 'react-native';
import { Icon } from '@/ui/icons/Icon';
import { TextCaption } from '@/ui/text/texts';

interface RatingProps {
  /** May be null without reviews. */
  rating: number | null;
  reviewsCount: number | null;
  starSize?: number;
}

/** The star on the card of a group or a training, with the average of its reviews and their number. */
export function Rating({ rating, reviewsCount, starSize = 12 }: RatingProps) {
  const average = (rating ?? 0).toFixed(1);
  const reviews = reviewsCount ?? 0;
  return (
    <View accessible aria-label={`Rating ${average}, reviews: ${reviews}`} role="img" style={styles.chip}>
      <Icon name="starFilled" size={starSize} />
      <TextCaption size={1}>{`${average}(${reviews})`}</TextCaption>
    </View>
  );
}

const styles = StyleSheet.create({
  chip: { flexDirection: 'row', alignItems: 'center', gap: 2 },
});
