import { Pressable, type StyleProp, View, type ViewStyle } from 'react-native';
import { type IconSource, IconWrapper } from '@/ui/icons/IconWrapper';

/** The icon that a row is given. */
export interface RowIconInfo {
  url: IconSource;
  width?: number;
  height?: number;
  onPress?: () => void;
  /** What a press on it does. */
  label?: string;
}

/** An icon that can be pressed apart from its row; without a press of its own it is part of the row. */
export function RowIcon({ icon, style }: { icon: RowIconInfo; style?: StyleProp<ViewStyle> }) {
  const image = <IconWrapper height={icon.height} name={icon.url} width={icon.width} />;
  if (!icon.onPress) return <View style={style}>{image}</View>;
  return (
    <Pressable
      accessibilityLabel={icon.label}
      accessibilityRole="button"
      hitSlop={12}
      onPress={icon.onPress}
      style={style}
    >
      {image}
    </Pressable>
  );
}
