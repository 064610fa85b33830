/*
 * Asks for a new password twice and sends it when both entries agree and meet the password rules.
 * The form holds the two values, checks them while the user types and passes the password to a
 * `SetPassword` request on submit. The button has its own, stricter condition, so a form without
 * an error message can still be unready.
 */
import { StyleSheet } from 'react-native';
import { useAsk } from '@/foundation/flows/ask';
import { SectionMargin } from '@/foundation/grid';
import { PASSWORD_DO_NOT_MATCH_MESSAGE } from '@/foundation/text/messages';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { useForm } from '@/ui/form/use-form';
import { CustomInput } from '@/ui/inputs/CustomInput';
import { Container } from '@/ui/layout/grid';
import { SetPassword } from '../../actions';
import { isGoodPassword, PasswordRules } from '../../components/PasswordRules';

/** Where an account that was made with an outside login gets its first password. */
export default function SetPasswordScreen() {
  const ask = useAsk();
  const { values, text, submit } = useForm({
    start: { password: '', repeated: '' },
    // A mismatch is reported once both fields have text: "changed12" with "changed1" shows the
    // message, but "changed12" with an empty field does not. That case is left to the button,
    // which stays disabled while the two differ.
    check: ({ password, repeated }) => ({
      repeated: password && repeated && password !== repeated ? PASSWORD_DO_NOT_MATCH_MESSAGE : undefined,
    }),
    checksWhileTyping: true,
    // The repeated entry serves the comparison and is not sent.
    send: ({ password }) => ask(SetPassword(password)),
  });
  const { password, repeated } = values;
  return (
    <Container contentContainerStyle={styles.page} keyboardShouldPersistTaps="never">
      <CustomInput
        {...text('password')}
        autoComplete="new-password"
        dynamicHeader
        placeholder="Password"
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
      <PrimaryButton
        disabled={!isGoodPassword(password) || password !== repeated}
        onPress={submit}
        size="large"
        text="Change"
      />
    </Container>
  );
}

const styles = StyleSheet.create({ page: { gap: 16, padding: SectionMargin } });
