import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { CustomInput } from '@/ui/inputs/CustomInput';
import { Container } from '@/ui/layout/grid';
import { ChangeEmailAction, changeAuthError } from '../../actions';
import { isPlainAddress } from '../../plain-address';

/** Where a signed-in user gives the account another address. */
export default function ChangeEmailScreen() {
  const dispatch = useAppDispatch();
  const [email, setEmail] = useState(useAppSelector((state) => state.auth.account?.email) ?? '');
  const [isTouched, setTouched] = useState(false);
  const [errorMessage, setError] = useState('');

  const refusal = useAppSelector((state) => state.auth.error);
  const known = useRef(refusal);
  useEffect(() => {
    if (refusal && refusal !== known.current) setError(refusal);
    known.current = refusal;
  }, [refusal]);

  const type = (text: string) => {
    setEmail(text);
    setTouched(true);
    setError('');
  };
  const change = () => {
    if (!isPlainAddress(email)) return setError('Please enter a valid email address.');
    setError('');
    // Else the same refusal would change nothing a second time, and not show.
    dispatch(changeAuthError(null));
    dispatch(ChangeEmailAction(email));
  };

  return (
    <Container contentContainerStyle={styles.page} keyboardShouldPersistTaps="handled">
      <CustomInput
        autoComplete="email"
        errorMessage={errorMessage}
        onChangeText={type}
        dynamicHeader
        placeholder="Email"
        type="email"
        value={email}
      />
      <PrimaryButton disabled={!isTouched || !email} onPress={change} size="large" text="Change" />
    </Container>
  );
}

const styles = StyleSheet.create({ page: { gap: 24, padding: SectionMargin } });
