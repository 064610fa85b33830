/*
 * Draws a rounded button whose fill, border, text and held colours can each be set. Like
 * `OutlineButton`, it swaps the press for a network alert when offline.
 */
import { type ColorKey, ColorSet } from '@/foundation/colors';
import { ButtonFrame, ButtonLabel, type FamilyButtonProps } from './ButtonFrame';
import { useOnlinePress } from './network';

export interface RectangleButtonProps extends FamilyButtonProps {
  bgColor?: ColorKey;
  textColor?: ColorKey;
  outLineColor?: ColorKey;
  /** A colour value: the fill and the border while the button is held down. */
  underlayColor?: string;
}

/** @unused */
export function RectangleButton(props: RectangleButtonProps) {
  const { bgColor, textColor = 'gray4', outLineColor, underlayColor, onPress, style, ...rest } = props;
  const press = useOnlinePress(onPress);
  // Without `outLineColor` no border width is set here, so the held border colour shows only if
  // `style` brings a width.
  const border = outLineColor && { borderWidth: 1, borderColor: ColorSet[outLineColor] };
  // The child is a function so that the label can turn gray4 while held, whatever `textColor` is.
  return (
    <ButtonFrame
      {...rest}
      fill={bgColor && ColorSet[bgColor]}
      onPress={press}
      pressedFill={underlayColor ?? ColorSet.gray9}
      pressedStyle={{ borderColor: underlayColor ?? ColorSet.gray7 }}
      style={[{ borderRadius: 20, paddingHorizontal: 16 }, border, style]}
    >
      {(held) => <ButtonLabel color={held ? 'gray4' : textColor} text={rest.text} />}
    </ButtonFrame>
  );
}
