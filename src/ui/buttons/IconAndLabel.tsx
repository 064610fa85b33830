/*
 * Draws a button's label with an optional icon before it, both centred in one row. Without an icon
 * the bare label is returned, with no row around it.
 */
import { View } from 'react-native';
import type { ColorKey } from '@/foundation/colors';
import { type IconSource, IconWrapper } from '@/ui/icons/IconWrapper';
import { ButtonLabel } from './ButtonFrame';

/**
 * The size is handed to the icon unscaled.
 */
export interface ButtonIcon {
  url: IconSource;
  width: number;
  height: number;
}

export function IconAndLabel({ icon, text, color }: { icon?: ButtonIcon; text?: string; color: ColorKey }) {
  if (!icon) return <ButtonLabel color={color} text={text} />;
  return (
    <View style={{ flexDirection: 'row', justifyContent: 'center', alignItems: 'center', gap: 5 }}>
      <IconWrapper height={icon.height} name={icon.url} width={icon.width} />
      <ButtonLabel color={color} text={text} />
    </View>
  );
}
