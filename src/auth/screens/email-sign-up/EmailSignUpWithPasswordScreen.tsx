/*
 * Creates an account from an e-mail address, a password, a home location and two optional names.
 * The button waits for a valid address, a good password and a place, whereas the names are checked
 * only when it is pressed. The press dispatches the request, and a failure comes back through
 * auth.error, which useEmailMessage shows under the address. When the account exists, the
 * authenticated flag also lifts the question that guards a filled form.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { LONGEST_NAME, nameError, withSingleBlanks } from '@/foundation/text/names';
import { emailAddressValidation } from '@/foundation/text/validators';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { useDraft } from '@/ui/form/use-draft';
import { CustomInput } from '@/ui/inputs/CustomInput';
import { StickyKeyboardScrollView } from '@/ui/keyboard/StickyKeyboardScrollView';
import { changeAuthError, SignUpEmailRequest } from '../../actions';
import { HomeLocationField } from '../../components/HomeLocationField';
import { NameInput } from '../../components/NameInput';
import { isGoodPassword, PasswordRules } from '../../components/PasswordRules';
import { reportPress } from '../../components/report-press';
import { useHomeLocation } from '../../components/use-home-location';
import { useEmailMessage } from './use-email-message';

export default function EmailSignUpWithPasswordScreen() {
  const dispatch = useAppDispatch();
  const [firstName, setFirstName] = useState('');
  const [lastName, setLastName] = useState('');
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  // Set on submit: names are not validated while typing.
  const [nameProblems, setNameProblems] = useState<{ firstName?: string; lastName?: string }>({});
  const emailMessage = useEmailMessage(email);
  const home = useHomeLocation('You need to grant location permission to access your current location');

  // Once the account is made, the sign-up itself leaves this page.
  const isSignedUp = useAppSelector(({ auth }) => auth.isAuthenticated);
  // At least two of the four texts must be filled: a first name alone can be left without a
  // question, a first name and an address cannot. The place does not count.
  useDraft(() => !isSignedUp && [firstName, lastName, email, password].filter(Boolean).length > 1);

  // Runs its cleanup when the page goes away. The log-in screen reads the same stored error, so
  // one from here must not stay behind.
  useEffect(
    () => () => {
      dispatch(changeAuthError(null));
    },
    [dispatch],
  );

  const signUp = () => {
    reportPress('Sign up');
    // Kept in a constant because the state set below is not readable until the next render. Both
    // names are checked, so both messages can show at once.
    const problems = { firstName: nameError(firstName), lastName: nameError(lastName) };
    // Set even when nothing is wrong, which removes the messages of an earlier press.
    setNameProblems(problems);
    // The button already requires a place; testing it here also assures the type checker that the
    // payload holds one.
    if (problems.firstName || problems.lastName || !home.location) return;
    // Only blanks in the names are tidied: " ana   maria " becomes "ana maria", with its case
    // unchanged. Address and password go as typed.
    dispatch(
      SignUpEmailRequest({
        email,
        password,
        firstName: withSingleBlanks(firstName),
        lastName: withSingleBlanks(lastName),
        locations: [home.location],
      }),
    );
  };

  return (
    <StickyKeyboardScrollView
      contentContainerStyle={styles.content}
      keyboardShouldPersistTaps="handled"
      style={styles.page}
    >
      <NameInput
        errorMessage={nameProblems.firstName}
        maxLength={LONGEST_NAME}
        onChangeText={setFirstName}
        part="first"
        value={firstName}
      />
      <NameInput
        errorMessage={nameProblems.lastName}
        maxLength={LONGEST_NAME}
        onChangeText={setLastName}
        part="last"
        value={lastName}
      />
      <CustomInput
        autoComplete="email"
        dynamicHeader
        errorMessage={emailMessage}
        onChangeText={setEmail}
        placeholder="Email Address"
        type="email"
        value={email}
      />
      <CustomInput
        autoComplete="new-password"
        dynamicHeader
        onChangeText={setPassword}
        placeholder="Password"
        type="password"
        value={password}
      />
      <PasswordRules password={password} />
      <View style={styles.location}>
        <HomeLocationField autoFocus={false} home={home} />
      </View>
      <PrimaryButton
        disabled={!emailAddressValidation(email) || !isGoodPassword(password) || !home.location}
        onPress={signUp}
        size="large"
        text="Sign up"
      />
    </StickyKeyboardScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: ColorSet.white },
  content: { gap: 12, padding: SectionMargin, paddingTop: 8 },
  location: { marginVertical: 8 },
});
