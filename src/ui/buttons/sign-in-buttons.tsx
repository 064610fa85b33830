/*
 * Presets `SignInIconButton` for three ways to sign in, each with its own colour, icon and text.
 * The caller supplies just the press callback, and the offline handling comes from the shared
 * button.
 */
import { SignInIconButton } from './SignInIconButton';

interface SignInProps {
  onPress?: () => void;
}

/**
 * Spread first in each button, so a prop written after it would win.
 */
const label = { fontSize: 18, textAlign: 'left' } as const;

/**
 * Asks for the extra large height of 45, where the other two keep the default of 40.
 */
export function FacebookLoginButton({ onPress }: SignInProps) {
  return (
    <SignInIconButton
      {...label}
      bgColor="facebook"
      icon={{ url: 'facebookLogo', width: 16, height: 15 }}
      onPress={onPress}
      size="extraLarge"
      text="Continue with Facebook"
    />
  );
}

export function GoogleLoginButton({ onPress }: SignInProps) {
  return (
    <SignInIconButton
      {...label}
      bgColor="google"
      icon={{ url: 'logoFilledGray9Google', width: 15, height: 15 }}
      onPress={onPress}
      text="Continue with Google"
    />
  );
}

export function EmailLoginButton({ onPress }: SignInProps) {
  return (
    <SignInIconButton
      {...label}
      bgColor="secondary9"
      icon={{ url: 'iconFilledGray9Mail', width: 15, height: 11 }}
      onPress={onPress}
      text="Sign up with Email"
    />
  );
}
