/*
 * Changes the account's e-mail address with a form that starts from the stored one. The button
 * needs a field that was touched and is not empty; the format is checked only on submit. A valid
 * address goes to the flow through ask, whose failure comes back to the form and may become a
 * message under the field.
 */
import { StyleSheet } from 'react-native';
import { useAsk } from '@/foundation/flows/ask';
import { SectionMargin } from '@/foundation/grid';
import { statusOf } from '@/foundation/http/failure';
import { useAppSelector } from '@/foundation/store/hooks';
import { DUPLICATED_EMAIL_MESSAGE } from '@/foundation/text/messages';
import { emailAddressValidation } from '@/foundation/text/validators';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { useForm } from '@/ui/form/use-form';
import { CustomInput } from '@/ui/inputs/CustomInput';
import { Container } from '@/ui/layout/grid';
import { ChangeEmailAction } from '../../actions';

/** Where a signed-in user gives the account another address. The flow that changes it closes the screen. */
export default function ChangeEmailScreen() {
  const ask = useAsk();
  const current = useAppSelector(({ auth }) => auth.account?.email);
  const form = useForm({
    start: { email: current ?? '' },
    check: ({ email }) => ({
      email: emailAddressValidation(email) ? undefined : 'Please enter a valid email address.',
    }),
    send: ({ email }) => ask(ChangeEmailAction(email)),
    // Status 400 is read as an address that is already taken. Any other status, such as 422, gives
    // undefined, so the message that the flow shows itself is not replaced.
    refusalOf: (error) => (statusOf(error) === 400 ? { email: DUPLICATED_EMAIL_MESSAGE } : undefined),
  });

  return (
    <Container contentContainerStyle={styles.page} keyboardShouldPersistTaps="handled">
      <CustomInput {...form.text('email')} autoComplete="email" dynamicHeader placeholder="Email" type="email" />
      <PrimaryButton
        disabled={!form.isTouched || !form.values.email}
        onPress={form.submit}
        size="large"
        text="Change"
      />
    </Container>
  );
}

const styles = StyleSheet.create({ page: { gap: 24, padding: SectionMargin } });
