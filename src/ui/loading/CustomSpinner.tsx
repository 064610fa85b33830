import { View } from 'react-native';
import { LoadingSpinner } from './LoadingSpinner';

/** A spinner in the middle of the free room of its parent. */
export function CustomSpinner() {
  return (
    <View style={{ flex: 1, justifyContent: 'center', alignItems: 'center' }}>
      <LoadingSpinner />
    </View>
  );
}
