import { View } from 'react-native';
import { LoadingSpinner, SPINNER_SIZE } from './LoadingSpinner';

/** A spinner in the middle of the free room of its parent, with room of its own where there is none. */
export function CustomSpinner() {
  return (
    <View style={{ flex: 1, minHeight: SPINNER_SIZE, justifyContent: 'center', alignItems: 'center' }}>
      <LoadingSpinner />
    </View>
  );
}
