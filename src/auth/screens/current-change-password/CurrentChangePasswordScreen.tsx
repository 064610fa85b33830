import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { dispatchPendingEnd, dispatchPendingStart } from '@/foundation/common/actions';
import { SectionMargin } from '@/foundation/grid';
import { navigate } from '@/foundation/navigation/service';
import { useAppDispatch } from '@/foundation/store/hooks';
import { PASSWORD_DO_NOT_MATCH_MESSAGE } from '@/foundation/text/messages';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { CustomInput } from '@/ui/inputs/CustomInput';
import { Container } from '@/ui/layout/grid';
import { isGoodPassword, PasswordRules } from '../../components/PasswordRules';
import { AuthService } from '../../service';

/** Where a signed-in user replaces the password. */
export default function CurrentChangePasswordScreen() {
  const dispatch = useAppDispatch();
  const [current, setCurrent] = useState('');
  const [password, setPassword] = useState('');
  const [repeated, setRepeated] = useState('');
  const [isRefused, setRefused] = useState(false);
  const [isUnequal, setUnequal] = useState(false);

  const change = async () => {
    if (password !== repeated) return setUnequal(true);
    dispatch(dispatchPendingStart());
    try {
      await AuthService.changeAsyncPassword(current, password);
      navigate('AccountSetting');
    } catch {
      setRefused(true);
    } finally {
      dispatch(dispatchPendingEnd());
    }
  };

  return (
    <Container contentContainerStyle={styles.page} keyboardShouldPersistTaps="always">
      <CustomInput
        autoComplete="current-password"
        autoFocus
        errorMessage={isRefused ? "The password you've entered is incorrect" : undefined}
        onChangeText={(text) => {
          setCurrent(text);
          setRefused(false);
        }}
        dynamicHeader
        placeholder="Password"
        type="password"
        value={current}
      />
      <CustomInput
        autoComplete="new-password"
        onChangeText={setPassword}
        dynamicHeader
        placeholder="New Password"
        type="password"
        value={password}
      />
      <CustomInput
        autoComplete="new-password"
        errorMessage={isUnequal && password !== repeated ? PASSWORD_DO_NOT_MATCH_MESSAGE : undefined}
        onChangeText={(text) => {
          setRepeated(text);
          setUnequal(false);
        }}
        dynamicHeader
        placeholder="Confirm password"
        type="password"
        value={repeated}
      />
      <PasswordRules password={password} />
      <PrimaryButton disabled={!isGoodPassword(password) || !repeated} onPress={change} size="large" text="Change" />
    </Container>
  );
}

const styles = StyleSheet.create({ page: { gap: 16, padding: SectionMargin } });
