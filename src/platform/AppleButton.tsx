import {
  AppleAuthenticationButton,
  AppleAuthenticationButtonStyle,
  AppleAuthenticationButtonType,
} from 'expo-apple-authentication';
import { appleSignIn } from './apple-sign-in';

/** Apple's own button "Continue with Apple"; nothing where that sign-in is not supported. */
export function AppleButton({ onPress }: { onPress: () => void }) {
  if (!appleSignIn.isSupported) return null;
  return (
    <AppleAuthenticationButton
      buttonType={AppleAuthenticationButtonType.CONTINUE}
      buttonStyle={AppleAuthenticationButtonStyle.BLACK}
      style={{ width: '100%', height: 45 }}
      onPress={onPress}
    />
  );
}
