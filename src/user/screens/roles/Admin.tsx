/*
 * Presents the features for organisers as a bulleted list and ends in a button that opens the
 * group wizard. For a user who is still signing up, that button first completes the sign-up and
 * only then navigates; for others it navigates at once.
 */
import { StyleSheet, View } from 'react-native';
import { navigateWhenAvailable } from '@/foundation/navigation/service';
import { useAppSelector } from '@/foundation/store/hooks';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { TextBody } from '@/ui/text/texts';
import { isSigningUp } from '../../selectors';
import { useFinishSignup } from '../../use-finish-signup';
import { RoleIntro, RolePage } from './RolePage';

/**
 * The texts serve as React keys too, so no two may be the same.
 */
const OFFERS = [
  'Scheduling with tracking RSVPs',
  'Rostering',
  'Subgroups',
  'Group Chat & email Communication',
  'Online Registration',
  'Subgroups for club teams',
];

/** What the app does for organisers, and the way to their first group. */
export default function Admin() {
  const endsSignup = useAppSelector(isSigningUp);
  const finishSignup = useFinishSignup();

  const createGroup = async () => {
    // The wizard's route exists only once the tabs are mounted.
    if (endsSignup) await finishSignup();
    // Not reached if finishing the sign-up rejects, so the user then stays on this page.
    navigateWhenAvailable('CreateGroupStepOne');
  };

  return (
    <RolePage>
      <RoleIntro
        caption="Teams, Clubs & Casual Groups"
        heading="All in one for soccer organizations"
        picture="adminrole.png"
      />
      <View style={styles.offers}>
        {OFFERS.map((offer) => (
          <TextBody key={offer} size={1}>{`• ${offer}`}</TextBody>
        ))}
      </View>
      <PrimaryButton onPress={createGroup} size="large" text="Create a group or team" />
    </RolePage>
  );
}

const styles = StyleSheet.create({
  offers: { alignSelf: 'center', gap: 4, marginBottom: 16 },
});
