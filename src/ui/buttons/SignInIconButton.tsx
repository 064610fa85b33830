/*
 * Draws a sign-in button with an icon beside its label, and disables it when the network is not
 * known to be reachable. The colours, text alignment and font size are open to the caller, with
 * defaults for the colours and the button size.
 */
import { type TextStyle, View } from 'react-native';
import { type ColorKey, ColorSet } from '@/foundation/colors';
import { IconWrapper } from '@/ui/icons/IconWrapper';
import { ButtonFrame, ButtonLabel, type FamilyButtonProps } from './ButtonFrame';
import type { ButtonIcon } from './IconAndLabel';
import { useOffline } from './network';

export interface SignInIconButtonProps extends FamilyButtonProps {
  icon: ButtonIcon;
  disabled?: boolean;
  bgColor?: ColorKey;
  color?: ColorKey;
  textAlign?: TextStyle['textAlign'];
  fontSize?: number;
}

export function SignInIconButton(props: SignInIconButtonProps) {
  const { icon, disabled, bgColor = 'primary8', color = 'gray9', textAlign, fontSize, size = 'large', ...rest } = props;
  const offline = useOffline();
  // The fill depends on `bgColor` alone, so the same colour is passed when disabled. The icon box
  // is 35 high whatever the icon's own height, so icons of 11 and 15 are centred on the same line.
  return (
    <ButtonFrame {...rest} disabled={disabled || offline} fill={ColorSet[bgColor]} pressedFill="#000" size={size}>
      <View style={{ width: '100%', flexDirection: 'row', justifyContent: 'center', alignItems: 'center' }}>
        <View style={{ height: 35, marginRight: 10, justifyContent: 'center', alignItems: 'center' }}>
          <IconWrapper height={icon.height} name={icon.url} width={icon.width} />
        </View>
        <ButtonLabel color={color} fontSize={fontSize} style={{ fontWeight: '500', textAlign }} text={rest.text} />
      </View>
    </ButtonFrame>
  );
}
