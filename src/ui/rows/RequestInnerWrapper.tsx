import { View, type ViewProps, type ViewStyle } from 'react-native';
import { ColorSet } from '@/foundation/colors';

const look: ViewStyle = {
  width: '82%',
  alignSelf: 'stretch',
  flexShrink: 1,
  flexDirection: 'row',
  justifyContent: 'space-between',
  alignItems: 'center',
  borderBottomWidth: 1,
  borderBottomColor: ColorSet.gray8,
};

/** What stands beside the photo in a row about a person. */
export function RequestInnerWrapper({ style, ...rest }: ViewProps) {
  return <View {...rest} style={[look, style]} />;
}
