import { View } from 'react-native';
import { CustomSpinner } from './CustomSpinner';

/** Stands in place of a page's content while its first data loads. */
export function PageLoader() {
  return (
    <View style={{ flexDirection: 'row', justifyContent: 'center', alignItems: 'center', paddingTop: 150 }}>
      <CustomSpinner />
    </View>
  );
}
