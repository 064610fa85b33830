/*
 * Replaces the password of a signed-in user through one form with the current password, the new
 * one and its repetition. The button stays disabled until the new password is good and the
 * repetition is not empty. A press compares the two, and only when they match are the current and
 * the new password handed to AuthService. Success opens AccountSetting, while a refusal becomes a
 * message under the current password.
 */
import { StyleSheet } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { navigate } from '@/foundation/navigation/service';
import { PASSWORD_DO_NOT_MATCH_MESSAGE } from '@/foundation/text/messages';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { useForm } from '@/ui/form/use-form';
import { CustomInput } from '@/ui/inputs/CustomInput';
import { Container } from '@/ui/layout/grid';
import { isGoodPassword, PasswordRules } from '../../components/PasswordRules';
import { isRefusal } from '../../is-refusal';
import { AuthService } from '../../service';

/** Where a signed-in user replaces the password. */
export default function CurrentChangePasswordScreen() {
  const { values, text, submit } = useForm({
    start: { current: '', password: '', repeated: '' },
    // Runs on submit: "changed12" against "changed13" puts the message under the repetition and
    // nothing is sent.
    check: ({ password, repeated }) => ({
      repeated: password === repeated ? undefined : PASSWORD_DO_NOT_MATCH_MESSAGE,
    }),
    send: ({ current, password }) => AuthService.changeAsyncPassword(current, password),
    withSpinner: true,
    onSent: () => navigate('AccountSetting'),
    // Only a refusal blames the current password, an empty one included, since that does not
    // disable the button. A lost connection or a 500 gives undefined and leaves the field
    // unmarked.
    refusalOf: (error) => (isRefusal(error) ? { current: "The password you've entered is incorrect" } : undefined),
  });
  const { password, repeated } = values;

  return (
    <Container contentContainerStyle={styles.page} keyboardShouldPersistTaps="always">
      <CustomInput
        {...text('current')}
        autoComplete="current-password"
        autoFocus
        dynamicHeader
        placeholder="Password"
        type="password"
      />
      <CustomInput
        {...text('password')}
        autoComplete="new-password"
        dynamicHeader
        placeholder="New Password"
        type="password"
      />
      <CustomInput
        {...text('repeated')}
        autoComplete="new-password"
        dynamicHeader
        placeholder="Confirm password"
        type="password"
      />
      <PasswordRules password={password} />
      <PrimaryButton disabled={!isGoodPassword(password) || !repeated} onPress={submit} size="large" text="Change" />
    </Container>
  );
}

const styles = StyleSheet.create({ page: { gap: 16, padding: SectionMargin } });
