import { View, type ViewProps } from 'react-native';
import { type ColorKey, ColorSet } from '@/foundation/colors';

function StatusDot({ color, style, ...rest }: ViewProps & { color: ColorKey }) {
  const look = { width: 8, height: 8, borderRadius: 8, marginRight: 4, marginBottom: 2 };
  return <View {...rest} style={[look, { backgroundColor: ColorSet[color] }, style]} />;
}

/** Stands before the word for an inactive item. */
export const GrayDot = (props: ViewProps) => <StatusDot {...props} color="gray4" />;
/** For an active item. */
export const GreenDot = (props: ViewProps) => <StatusDot {...props} color="secondary9" />;
/** For an item in progress. */
export const YellowDot = (props: ViewProps) => <StatusDot {...props} color="error" />;
