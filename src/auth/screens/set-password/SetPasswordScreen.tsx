import { StyleSheet } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { useAppDispatch } from '@/foundation/store/hooks';
import { PASSWORD_DO_NOT_MATCH_MESSAGE } from '@/foundation/text/messages';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { CustomInput } from '@/ui/inputs/CustomInput';
import { useHandleInput } from '@/ui/inputs/use-handle-input';
import { Container } from '@/ui/layout/grid';
import { SetPassword } from '../../actions';
import { isGoodPassword, PasswordRules } from '../../components/PasswordRules';

/** Where an account that was made with an outside login gets its first password. */
export default function SetPasswordScreen() {
  const dispatch = useAppDispatch();
  const { base: password } = useHandleInput();
  const { base: repeated } = useHandleInput();
  const isUnequal = repeated.value !== password.value;
  return (
    <Container contentContainerStyle={styles.page} keyboardShouldPersistTaps="never">
      <CustomInput {...password} autoComplete="new-password" dynamicHeader placeholder="Password" type="password" />
      <CustomInput
        {...repeated}
        autoComplete="new-password"
        errorMessage={password.value && repeated.value && isUnequal ? PASSWORD_DO_NOT_MATCH_MESSAGE : undefined}
        dynamicHeader
        placeholder="Confirm password"
        type="password"
      />
      <PasswordRules password={password.value} />
      <PrimaryButton
        disabled={!isGoodPassword(password.value) || isUnequal}
        onPress={() => dispatch(SetPassword(password.value))}
        size="large"
        text="Change"
      />
    </Container>
  );
}

const styles = StyleSheet.create({ page: { gap: 16, padding: SectionMargin } });
