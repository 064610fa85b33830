import type { RouteProp } from '@react-navigation/native';
import { View } from 'react-native';
import { Notice } from '@/ui/page/Notice';

/** Stands in for a screen that is still to be built. */
export default function NotBuiltYet({ route }: { route: RouteProp<Record<string, object | undefined>> }) {
  return (
    <View testID={`screen-${route.name}`}>
      <Notice text="This page is not built yet." />
    </View>
  );
}
