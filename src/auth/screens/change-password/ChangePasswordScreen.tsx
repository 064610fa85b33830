import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { StyleSheet } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import type { Routes } from '@/foundation/navigation/routes';
import { navigate } from '@/foundation/navigation/service';
import { useAppDispatch } from '@/foundation/store/hooks';
import { PASSWORD_DO_NOT_MATCH_MESSAGE } from '@/foundation/text/messages';
import { setStatusBarContent } from '@/platform/status-bar';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { CustomInput } from '@/ui/inputs/CustomInput';
import { Container } from '@/ui/layout/grid';
import { ResetPassword } from '../../actions';
import { BackToLogin } from '../../components/BackToLogin';
import { isGoodPassword, PasswordRules } from '../../components/PasswordRules';
import { ForgotPasswordPopup } from '../forgot-password/ForgotPasswordPopup';
import { RefusedCodeSheet } from './RefusedCodeSheet';

/** Where somebody who forgot the password sets a new one, with the code that came by e-mail. */
export default function ChangePasswordScreen({ route }: { route: { params?: Partial<Routes['ChangePassword']> } }) {
  const { email = '', code = '' } = route.params ?? {};
  const dispatch = useAppDispatch();
  const [password, setPassword] = useState('');
  const [repeated, setRepeated] = useState('');
  const [isMismatch, setMismatch] = useState(false);
  useFocusEffect(useCallback(() => setStatusBarContent('dark'), []));

  const typeInto = (setText: (text: string) => void) => (text: string) => {
    setText(text);
    setMismatch(false);
  };
  const change = () => {
    if (password === repeated) dispatch(ResetPassword(email, password, code));
    else setMismatch(true);
  };

  return (
    <Container contentContainerStyle={styles.page} keyboardShouldPersistTaps="handled">
      <CustomInput
        dynamicHeader
        autoComplete="new-password"
        autoFocus
        onChangeText={typeInto(setPassword)}
        placeholder="New Password"
        type="password"
        value={password}
      />
      <CustomInput
        dynamicHeader
        autoComplete="new-password"
        errorMessage={isMismatch ? PASSWORD_DO_NOT_MATCH_MESSAGE : undefined}
        onChangeText={typeInto(setRepeated)}
        placeholder="Confirm new password"
        type="password"
        value={repeated}
      />
      <PasswordRules password={password} />
      <PrimaryButton
        disabled={!isGoodPassword(password) || !isGoodPassword(repeated)}
        onPress={change}
        size="large"
        text="Change"
      />
      <BackToLogin onPress={() => navigate('SignIn')} size={2} />
      <RefusedCodeSheet
        email={email}
        onResend={() => {
          setPassword('');
          setRepeated('');
        }}
      />
      <ForgotPasswordPopup email={email} />
    </Container>
  );
}

const styles = StyleSheet.create({ page: { gap: 16, padding: SectionMargin } });
