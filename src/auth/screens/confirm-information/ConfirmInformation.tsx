import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useLayoutEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { inTurn } from '@/foundation/navigation/drafts';
import type { Routes } from '@/foundation/navigation/routes';
import { goBack } from '@/foundation/navigation/service';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { INVALID_EMAIL_MESSAGE } from '@/foundation/text/messages';
import { isName } from '@/foundation/text/names';
import { emailAddressValidation } from '@/foundation/text/validators';
import { watchHardwareBack } from '@/platform/hardware-back';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { useDraft } from '@/ui/form/use-draft';
import { CustomInput } from '@/ui/inputs/CustomInput';
import { StickyKeyboardScrollView } from '@/ui/keyboard/StickyKeyboardScrollView';
import { TextBody } from '@/ui/text/texts';
import { dispatchPostProfileRequest } from '@/user/actions';
import { changeAuthError, SignOutRequest } from '../../actions';
import { HomeLocationField } from '../../components/HomeLocationField';
import { NameInput } from '../../components/NameInput';
import { reportPress } from '../../components/report-press';
import { useHomeLocation } from '../../components/use-home-location';
import { tidyName } from './names';

interface ConfirmInformationProps {
  navigation: { setParams: (params: Pick<Routes['ConfirmInformation'], 'onConfirmBackPress'>) => void };
  route: { params?: Routes['ConfirmInformation'] };
}

/** Where somebody who has signed in, but has no profile yet, gives what a profile needs. */
export default function ConfirmInformation({ navigation, route: { params = {} } }: ConfirmInformationProps) {
  const dispatch = useAppDispatch();
  const [firstName, setFirstName] = useState(params.firstName ?? '');
  const [lastName, setLastName] = useState(params.lastName ?? '');
  const [email, setEmail] = useState(params.email ?? '');
  const [isRefused, setRefused] = useState(false);
  const isEmailKnown = params.emailDisabled !== true;
  const authError = useAppSelector((state) => state.auth.error);
  const home = useHomeLocation('You need to grant the permission for location to access your current location');

  const signOut = useCallback(() => void dispatch(SignOutRequest()), [dispatch]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: `navigation` must not make this run again
  useEffect(() => navigation.setParams({ onConfirmBackPress: signOut }), [signOut]);
  // The phone's own button does what the header's does, or the next start would show this person's address to anybody.
  useFocusEffect(
    useCallback(
      () =>
        watchHardwareBack(() => {
          goBack();
          inTurn(signOut);
          return true;
        }),
      [signOut],
    ),
  );

  // biome-ignore lint/correctness/useExhaustiveDependencies: an error belongs to the address it was about
  useLayoutEffect(() => {
    setRefused(false);
    dispatch(changeAuthError(''));
  }, [dispatch, email]);
  useFocusEffect(useCallback(() => () => void dispatch(changeAuthError(null)), [dispatch]));

  const [isSent, setSent] = useState(false);
  const texts = [
    [firstName, params.firstName],
    [lastName, params.lastName],
    [email, params.email],
  ];
  useDraft(() => !isSent && texts.some(([typed, given]) => typed && typed !== given));

  const confirm = () => {
    reportPress('Sign up');
    if (!emailAddressValidation(email)) return setRefused(true);
    // A new user may not know that a place is needed.
    if (!home.location) return home.openChooser();
    // The flow that creates the profile leaves the form, whatever the outcome.
    setSent(true);
    const names = { firstName: tidyName(firstName), lastName: tidyName(lastName) };
    dispatch(dispatchPostProfileRequest({ ...names, email, locations: [home.location] }));
  };

  return (
    <StickyKeyboardScrollView contentContainerStyle={styles.page} keyboardShouldPersistTaps="handled">
      <NameInput autoFocus onChangeText={setFirstName} part="first" value={firstName} />
      <NameInput onChangeText={setLastName} part="last" value={lastName} />
      <CustomInput
        autoComplete="email"
        dynamicHeader
        editable={!isEmailKnown}
        errorMessage={isRefused ? INVALID_EMAIL_MESSAGE : authError || undefined}
        inputStyle={isEmailKnown && styles.locked}
        onChangeText={setEmail}
        placeholder="Email Address"
        type="email"
        value={email}
      />
      <HomeLocationField home={home} />
      <PrimaryButton
        disabled={!(email && isName(firstName) && isName(lastName))}
        onPress={confirm}
        size="large"
        text="Confirm"
      />
      <TextBody color="gray4" size={1} textAlign="center">
        QUORVEL will connect you with soccer communities around your area. We strongly recommend using real names and
        your current location.
      </TextBody>
    </StickyKeyboardScrollView>
  );
}

const styles = StyleSheet.create({
  page: { gap: 16, padding: SectionMargin },
  locked: { color: ColorSet.gray4 },
});
