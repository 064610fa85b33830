import { View } from 'react-native';
import type { ColorKey } from '@/foundation/colors';
import { LoadingAnimation } from '@/ui/loading/LoadingAnimation';

/** Stands in place of a button's label while its work is under way. */
export function PendingDots({ color }: { color: ColorKey }) {
  return (
    <View style={{ width: '100%', alignItems: 'center' }}>
      <LoadingAnimation color={color} width={36} />
    </View>
  );
}
