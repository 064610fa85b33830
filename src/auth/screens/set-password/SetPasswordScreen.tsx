import { StyleSheet } from 'react-native';
import { useAsk } from '@/foundation/flows/ask';
import { SectionMargin } from '@/foundation/grid';
import { PASSWORD_DO_NOT_MATCH_MESSAGE } from '@/foundation/text/messages';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { useAct } from '@/ui/form/use-act';
import { CustomInput } from '@/ui/inputs/CustomInput';
import { useHandleInput } from '@/ui/inputs/use-handle-input';
import { Container } from '@/ui/layout/grid';
import { SetPassword } from '../../actions';
import { isGoodPassword, PasswordRules } from '../../components/PasswordRules';

/** Where an account that was made with an outside login gets its first password. */
export default function SetPasswordScreen() {
  const act = useAct();
  const ask = useAsk();
  const { base: password } = useHandleInput();
  const { base: repeated } = useHandleInput();
  const isUnequal = repeated.value !== password.value;
  const save = () => act(() => ask(SetPassword(password.value)), { withSpinner: false });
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
        onPress={save}
        size="large"
        text="Change"
      />
    </Container>
  );
}

const styles = StyleSheet.create({ page: { gap: 16, padding: SectionMargin } });
