import { View, type ViewProps, type ViewStyle } from 'react-native';

const look: ViewStyle = {
  position: 'absolute',
  left: 0,
  bottom: 0,
  width: '100%',
  flexDirection: 'row',
  flexWrap: 'wrap',
  paddingVertical: 6,
  paddingHorizontal: 16,
};

/** @unused Lays tags along the bottom of a picture. */
export function TagsContainer({ style, ...rest }: ViewProps) {
  return <View {...rest} style={[look, style]} />;
}
