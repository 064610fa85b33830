/*
 * Draws a row of dots, one for each page, with the current one opaque and the others faint.
 */
import { View } from 'react-native';
import { ColorSet } from '@/foundation/colors';

interface PaginationByDotProps {
  count: number;
  current: number;
}

/**
 * `current` counts from zero, so 0 of 4 is read aloud as "Page 1 of 4". The row is one accessible
 * element with that label. A `current` outside the range leaves all dots faint.
 */
export function PaginationByDot({ count, current }: PaginationByDotProps) {
  return (
    <View
      accessibilityLabel={`Page ${current + 1} of ${count}`}
      accessibilityRole="image"
      accessible
      style={{ flexDirection: 'row', justifyContent: 'center', gap: 8 }}
    >
      {Array.from({ length: count }, (_, index) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its place
          key={index}
          style={{
            width: 8,
            height: 8,
            borderRadius: 4,
            backgroundColor: ColorSet.primary8,
            opacity: index === current ? 1 : 0.4,
          }}
        />
      ))}
    </View>
  );
}
