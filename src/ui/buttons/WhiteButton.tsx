/*
 * Draws a white button that shows a spinner while pending and takes no presses then. No network
 * state is read here.
 */
import { ActivityIndicator } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { ButtonFrame, ButtonLabel, type FamilyButtonProps } from './ButtonFrame';

export interface WhiteButtonProps extends FamilyButtonProps {
  disabled?: boolean;
  pending?: boolean;
}

/** @unused */
export function WhiteButton({ disabled, pending, testID = 'test-white-button-wrapper', ...rest }: WhiteButtonProps) {
  // The spinner is hidden from screen readers, so the name has to come from the `text` that `rest`
  // hands to the frame.
  return (
    <ButtonFrame
      {...rest}
      busy={pending}
      disabled={disabled || pending}
      fill={ColorSet.white}
      pressedFill={ColorSet.gray7}
      testID={testID}
    >
      {pending ? (
        <ActivityIndicator aria-hidden color={ColorSet.gray4} testID="test-button-activity-indicator" />
      ) : (
        <ButtonLabel color="gray4" text={rest.text} />
      )}
    </ButtonFrame>
  );
}
