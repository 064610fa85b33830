import { View } from 'react-native';
import { LoadingAnimation } from '@/ui/loading/LoadingAnimation';
import type { ColorKey } from '@/ui/tokens/colors';

/** Stands in place of a button's label while its work is under way. */
export function PendingDots({ color }: { color: ColorKey }) {
  return (
    <View style={{ width: '100%', alignItems: 'center' }}>
      <LoadingAnimation color={color} width={36} />
    </View>
  );
}
