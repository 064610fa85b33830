import { ActivityIndicator } from 'react-native';
import { ColorSet } from '@/foundation/colors';

/** Stands under a list's rows while its next page loads. `PagedList` brings its own. */
export const LoadingMoreIndicator = () => (
  <ActivityIndicator accessibilityLabel="Loading more" color={ColorSet.gray5} style={{ marginVertical: 15 }} />
);
