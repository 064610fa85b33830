import { Text, type TextProps } from 'react-native';
import { type ColorKey, ColorSet } from '@/foundation/colors';

/** The smallest print. */
export function TextUseOther({ color = 'gray2', style, ...rest }: TextProps & { color?: ColorKey }) {
  return <Text {...rest} style={[{ fontSize: 10, fontWeight: '400', color: ColorSet[color] }, style]} />;
}
