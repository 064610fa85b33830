import { View, type ViewProps, type ViewStyle } from 'react-native';
import { GutterWidth } from '@/foundation/grid';

const look: ViewStyle = {
  width: '100%',
  flexDirection: 'row',
  flexWrap: 'wrap',
  justifyContent: 'flex-start',
  paddingLeft: GutterWidth / 2,
};

/** Lays chips out in lines; the gaps are the chips' own margins. */
export function PillContainer({ style, ...rest }: ViewProps) {
  return <View {...rest} style={[look, style]} />;
}
