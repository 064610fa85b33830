/*
 * Offers the ways into an account: Apple, Google, Facebook, sign-up by email, and login for those
 * who have an account. The provider buttons run the handlers of `useProviderSignIn`, while the
 * email buttons report the press and move to their own screens. The close button and the device's
 * back button share one handler, so both leave in the same way.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { goBack, navigate } from '@/foundation/navigation/service';
import { AppleButton } from '@/platform/AppleButton';
import { useWindowInsets } from '@/platform/device-shape';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { EmailLoginButton, FacebookLoginButton, GoogleLoginButton } from '@/ui/buttons/sign-in-buttons';
import { Icon } from '@/ui/icons/Icon';
import { TextBody, TextHead } from '@/ui/text/texts';
import { OrDivider } from '../../components/OrDivider';
import { reportPress } from '../../components/report-press';
import { useProviderSignIn } from '../../components/use-provider-sign-in';
import { useBackButton } from './use-back-button';

/**
 * It stands outside the component so that it is the same function on each render. `useBackButton`
 * watches again whenever its handler changes, so a function made during rendering would be removed
 * and added each time. Returning true stops the default back action, which would otherwise follow
 * `goBack`.
 */
const leave = () => {
  goBack();
  return true;
};

/** The choice of sign-up and sign-in methods. */
export default function SignInScreen() {
  const { signInWithApple, signInWithFacebook, signInWithGoogle } = useProviderSignIn();
  const { top } = useWindowInsets();
  useBackButton(leave);

  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <Pressable
        accessibilityLabel="Close"
        accessibilityRole="button"
        android_ripple={{ color: ColorSet.gray7, borderless: true }}
        onPress={leave}
        style={styles.close}
      >
        <Icon name="iconOutlineGray2NavigationClose" size={20} />
      </Pressable>
      <View style={styles.content}>
        <TextHead>Join QUORVEL Now</TextHead>
        <TextBody color="gray4" style={styles.terms}>
          By creating an account, you agree to the QUORVEL{' '}
          <TextBody color="primary8" onPress={() => navigate('Terms')}>
            Terms of Use
          </TextBody>{' '}
          and{' '}
          <TextBody color="primary8" onPress={() => navigate('PrivacyPolicy')}>
            Privacy Policy.
          </TextBody>
        </TextBody>
        <AppleButton onPress={signInWithApple} />
        <GoogleLoginButton onPress={signInWithGoogle} />
        <FacebookLoginButton onPress={signInWithFacebook} />
        <EmailLoginButton
          onPress={() => {
            // Reported here because this button does not go through the provider hook.
            reportPress('Sign up');
            navigate('EmailSignUpWithPassword');
          }}
        />
        <OrDivider />
        <PrimaryButton
          onPress={() => {
            // The reported name is "Log in", though the button reads "Login". Changing the
            // button's text does not change the report.
            reportPress('Log in');
            navigate('EmailLogIn');
          }}
          size="large"
          text="Login"
        />
      </View>
    </View>
  );
}

/**
 * The margins of `terms` add to the gap of 16 in `content`: the text stands 12 below the heading
 * (16 - 4) and 32 above the first button (16 + 16).
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: ColorSet.white },
  close: { width: 60, height: 50, justifyContent: 'center', alignItems: 'center' },
  content: { gap: 16, paddingHorizontal: SectionMargin, paddingTop: 16 },
  terms: { marginTop: -4, marginBottom: 16 },
});
