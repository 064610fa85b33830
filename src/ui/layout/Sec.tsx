import { View, type ViewProps } from 'react-native';
import { GutterWidth } from '@/foundation/grid';

/** @unused A section with only a gutter of room at its sides. */
export function Sec({ style, ...rest }: ViewProps) {
  return <View {...rest} style={[{ paddingHorizontal: GutterWidth }, style]} />;
}
