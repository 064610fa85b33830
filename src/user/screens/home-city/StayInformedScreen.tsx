/*
 * Shows the user's city in a field that opens a place selector, and a button that ends the
 * sign-up. The place comes from useHomeChoice, which lays an unsaved choice over the home in the
 * store. Picking a city changes only that choice; the request to save it goes out with "Finish".
 */
import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { ColorSet } from '@/foundation/colors';
import { SET_USER_READY } from '@/foundation/common/app-state-actions';
import { EUserLocation } from '@/foundation/enums';
import { SectionMargin } from '@/foundation/grid';
import type { PlaceInfo } from '@/foundation/places/place';
import { analyticsEvent } from '@/foundation/reporting/analytics';
import { action } from '@/foundation/store/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { LocationSelector } from '@/ui/places/LocationSelector';
import { TextBody, TextHead } from '@/ui/text/texts';
import { putUsersLocationAction, REGISTER_DEVICE_REQUEST } from '../../actions';
import { useUnsavedChoice } from '../../components/use-unsaved-choice';
import type { UserLocationInfo } from '../../records';
import { homeOf, profileOf } from '../../selectors';
import { toUserLocation } from '../../user-location';

/** The user's home, or the place chosen instead. A choice counts only until the stored home changes. */
function useHomeChoice() {
  const profile = useAppSelector(profileOf);
  // Without a profile there is no stored home, and `home` stays undefined until a place is chosen.
  const stored = profile ? homeOf(profile) : undefined;
  // The stored home is handed in as the value to compare against. With Los Angeles stored and
  // Austin chosen, the field shows Austin; when a reload brings Burbank, the draft is dropped and
  // the field shows Burbank.
  const [draft, setDraft] = useUnsavedChoice<UserLocationInfo>(stored);
  return {
    home: draft ?? stored,
    // The place is turned into the form of a stored location and marked as the home, so that it
    // can stand in for `stored` and be saved as it is.
    choose: (place: PlaceInfo) => setDraft(toUserLocation(place, EUserLocation.LivesIn)),
  };
}

/** Asks for the city to follow, and ends the sign-up with it. */
export default function StayInformedScreen() {
  const dispatch = useAppDispatch();
  const { home, choose } = useHomeChoice();
  const [isChoosing, setChoosing] = useState(false);
  // Text and underline share this colour. A home without an address counts as not filled in, just
  // like no home at all, and the placeholder is shown.
  const fieldColor = home?.address ? 'gray2' : 'gray6';

  const finish = () => {
    analyticsEvent('onPressButton', { target: 'Finish - Log in' });
    // The button is disabled without an address, so this check mainly tells the compiler that
    // `home` is defined below.
    if (!home) return;
    dispatch(action(REGISTER_DEVICE_REQUEST));
    dispatch(putUsersLocationAction(home));
    // The user is marked ready last, after the device registration and the save were dispatched,
    // but this function does not wait for either to be answered.
    dispatch(action(SET_USER_READY, { ready: true }));
  };

  return (
    <SafeAreaView style={styles.page}>
      <TextHead accessibilityRole="header">Stay Informed</TextHead>
      <TextBody color="gray4">Pick your city and we’ll show you updates from your local sports community.</TextBody>
      <Pressable
        accessibilityRole="button"
        onPress={() => setChoosing(true)}
        style={[styles.field, { borderBottomColor: ColorSet[fieldColor] }]}
      >
        <TextBody color={fieldColor}>{home?.address || 'Enter your city or zip code'}</TextBody>
      </Pressable>
      <PrimaryButton disabled={!home?.address} onPress={finish} size="large" text="Finish" />
      <LocationSelector close={() => setChoosing(false)} getLocation={choose} isVisible={isChoosing} />
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: { gap: 16, paddingHorizontal: SectionMargin, paddingTop: 48 },
  field: { marginVertical: 16, paddingVertical: 12, borderBottomWidth: 1 },
});
