/*
 * Requests a password reset code for a typed e-mail address. The outcome comes back through the
 * store: either an error shown under the field, or the flag that makes ForgotPasswordPopup take
 * over with the same address.
 */
import { useEffect, useLayoutEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { goBack } from '@/foundation/navigation/service';
import { action } from '@/foundation/store/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { emailAddressValidation } from '@/foundation/text/validators';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { CustomInput } from '@/ui/inputs/CustomInput';
import { Container } from '@/ui/layout/grid';
import { TextBody } from '@/ui/text/texts';
import { FORGOT_PASSWORD_FAILURE, ForgotPasswordRequest, VerifyMailModalClose } from '../../actions';
import { BackToLogin } from '../../components/BackToLogin';
import { reportPress } from '../../components/report-press';
import { ForgotPasswordPopup } from './ForgotPasswordPopup';

/** Where somebody who forgot the password asks for a code by e-mail. */
export default function ForgotPasswordScreen() {
  const dispatch = useAppDispatch();
  const [email, setEmail] = useState('');
  // Emptied on opening and at each change of the address, by a failure action with an empty
  // message. This happens before the paint, so the old error is not seen beside the new address.
  const error = useAppSelector((state) => state.auth.forgotPasswordError);

  // The popup reacts to the flag turning from false to true, so it has to be down before a code is
  // requested. The void keeps the dispatch result from being returned as a cleanup.
  useEffect(() => void dispatch(VerifyMailModalClose()), [dispatch]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: an error belongs to the address it was about
  useLayoutEffect(() => void dispatch(action(FORGOT_PASSWORD_FAILURE, { message: '' })), [dispatch, email]);

  // Does not check the address itself, since the button is enabled only for a valid one.
  const submit = () => {
    reportPress('Forgot password');
    dispatch(ForgotPasswordRequest(email));
  };

  return (
    <Container contentContainerStyle={styles.page} keyboardShouldPersistTaps="handled">
      <CustomInput
        dynamicHeader
        autoComplete="email"
        errorMessage={error}
        onChangeText={setEmail}
        placeholder="Email"
        type="email"
        value={email}
      />
      <TextBody color="gray4" size={1}>
        Enter your email address to reset your password.
      </TextBody>
      <PrimaryButton disabled={!emailAddressValidation(email)} onPress={submit} size="large" text="Submit" />
      <BackToLogin onPress={goBack} />
      <ForgotPasswordPopup email={email} />
    </Container>
  );
}

const styles = StyleSheet.create({ page: { gap: 16, padding: SectionMargin } });
