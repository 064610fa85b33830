import { StyleSheet, View } from 'react-native';
import { Icon } from '@/ui/icons/Icon';
import { TextCaption } from '@/ui/text/texts';

interface RatingProps {
  rating: number;
  reviewsCount: number;
  starSize?: number;
}

/** The star on the card of a group or a training, with the average of its reviews and their number. */
export function Rating({ rating, reviewsCount, starSize = 12 }: RatingProps) {
  const average = rating.toFixed(1);
  return (
    <View accessible aria-label={`Rating ${average}, reviews: ${reviewsCount}`} role="img" style={styles.chip}>
      <Icon name="starFilled" size={starSize} />
      <TextCaption size={1}>{`${average}(${reviewsCount})`}</TextCaption>
    </View>
  );
}

const styles = StyleSheet.create({
  chip: { flexDirection: 'row', alignItems: 'center', gap: 2 },
});
