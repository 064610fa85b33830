/*
 * Logs a user in with an e-mail address and a password, or through one of three providers. The two
 * texts are local state, while the server's refusal arrives as auth.error in the store, which
 * other screens write too. That refusal and a malformed address end in the same message. Opening
 * the screen clears the stored error, and so does the next edit; a press on the button checks the
 * address and dispatches the request without waiting for its outcome.
 */
import { useEffect, useLayoutEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { navigate } from '@/foundation/navigation/service';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { INVALID_EMAIL_MESSAGE } from '@/foundation/text/messages';
import { emailAddressValidation } from '@/foundation/text/validators';
import { AppleButton } from '@/platform/AppleButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { FacebookLoginButton, GoogleLoginButton } from '@/ui/buttons/sign-in-buttons';
import { CustomInput } from '@/ui/inputs/CustomInput';
import { useKeyboard } from '@/ui/keyboard/use-keyboard';
import { Container } from '@/ui/layout/grid';
import { TextBody } from '@/ui/text/texts';
import { changeAuthError, EMAIL_INVALID_ERROR, SignInEmailRequest } from '../../actions';
import { OrDivider } from '../../components/OrDivider';
import { isGoodPassword, PasswordRules } from '../../components/PasswordRules';
import { reportPress } from '../../components/report-press';
import { useProviderSignIn } from '../../components/use-provider-sign-in';

export default function EmailLogInScreen() {
  const dispatch = useAppDispatch();
  const { signInWithApple, signInWithFacebook, signInWithGoogle } = useProviderSignIn();
  const { keyboardHeight } = useKeyboard();
  const error = useAppSelector((state) => state.auth.error);
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  // Set by a submit with a malformed address. Typing alone does not reset it; a change of the
  // stored error or a valid request that leads to one does.
  const [isMalformed, setMalformed] = useState(false);

  // Cleared before the first paint, so that the error of an earlier visit never shows.
  useLayoutEffect(() => {
    dispatch(changeAuthError(''));
  }, [dispatch]);
  // The server's answer replaces the screen's own message.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change of the stored error counts
  useEffect(() => setMalformed(false), [error]);

  // Other stored errors give no message here. The password field gets a single blank in place of
  // the text: it still counts as an error, but the words appear only once.
  const message = isMalformed || error === EMAIL_INVALID_ERROR ? INVALID_EMAIL_MESSAGE : '';
  // Wraps a setter so that the first letter typed after a refusal also clears it from the store.
  // Without a stored error nothing is dispatched.
  const edit = (set: (text: string) => void) => (text: string) => {
    set(text);
    if (error) dispatch(changeAuthError(''));
  };

  // The address only has to be non-empty: "leo" with "quorvel1" enables the button, and logIn then
  // rejects the address. The password field's submit key obeys the same condition.
  const isFilledIn = email !== '' && isGoodPassword(password);
  const logIn = () => {
    reportPress('Log in');
    // The address is sent as typed, capitals included. A malformed one stays on the screen and
    // causes no request.
    if (emailAddressValidation(email)) dispatch(SignInEmailRequest({ email, password }));
    else setMalformed(true);
  };
  const resetPassword = () => {
    reportPress('Forgot password');
    navigate('ForgotPassword');
    // Emptied through edit, so that a stored refusal goes together with the texts and coming back
    // shows a blank form.
    edit(setEmail)('');
    edit(setPassword)('');
  };

  return (
    <Container
      bounces={false}
      contentContainerStyle={styles.content}
      keyboardShouldPersistTaps="handled"
      style={{ marginBottom: keyboardHeight, backgroundColor: ColorSet.white }}
    >
      <CustomInput
        autoComplete="email"
        dynamicHeader
        errorMessage={message}
        onChangeText={edit(setEmail)}
        placeholder="Email"
        type="email"
        value={email}
      />
      <CustomInput
        autoComplete="current-password"
        dynamicHeader
        errorMessage={message && ' '}
        onChangeText={edit(setPassword)}
        onSubmitEditing={isFilledIn ? logIn : undefined}
        placeholder="Password"
        type="password"
        value={password}
      />
      <PasswordRules password={password} />
      <PrimaryButton disabled={!isFilledIn} onPress={logIn} size="large" style={styles.main} text="Log in" />
      <TextBody color="primary8" onPress={resetPassword} style={styles.link} textAlign="center">
        Forgot Password
      </TextBody>
      <OrDivider />
      <AppleButton onPress={signInWithApple} />
      <FacebookLoginButton onPress={signInWithFacebook} />
      <GoogleLoginButton onPress={signInWithGoogle} />
    </Container>
  );
}

const styles = StyleSheet.create({
  content: { gap: 12, padding: SectionMargin, paddingTop: 8 },
  main: { marginTop: 16 },
  link: { alignSelf: 'center', padding: 8 },
});
