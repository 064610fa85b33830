import { ActivityIndicator } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { ButtonFrame, type FamilyButtonProps } from './ButtonFrame';
import { type ButtonIcon, IconAndLabel } from './IconAndLabel';
import { useOnlinePress } from './network';

export interface BlackButtonProps extends FamilyButtonProps {
  /** Shows a spinner; the button can still be pressed. */
  pending?: boolean;
  icon?: ButtonIcon;
}

export function BlackButton({ pending, icon, onPress, ...rest }: BlackButtonProps) {
  const press = useOnlinePress(onPress);
  return (
    <ButtonFrame {...rest} busy={pending} fill="#000" onPress={press} pressedFill={ColorSet.gray7}>
      {pending ? (
        <ActivityIndicator aria-hidden color={ColorSet.white} />
      ) : (
        <IconAndLabel color="white" icon={icon} text={rest.text} />
      )}
    </ButtonFrame>
  );
}
