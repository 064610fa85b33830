/*
 * Offers a search for a known group or a list of recommended ones, inside the shared role layout.
 * Both buttons merely navigate: unlike the organisers' page, this one does nothing to end the
 * sign-up itself.
 */
import { navigate } from '@/foundation/navigation/service';
import { OutlineButton } from '@/ui/buttons/OutlineButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { RoleIntro, RolePage } from './RolePage';

/** The two ways for a player or a parent to find a group. */
export default function Member() {
  return (
    <RolePage>
      <RoleIntro
        caption="Find your team or Join teams/groups near you in QUORVEL"
        heading="Team or group member"
        picture="memberrole.png"
      />
      <OutlineButton
        onPress={() => navigate('SearchGroups')}
        outLineColor="primary8"
        size="large"
        text="Search my team or group"
      />
      <PrimaryButton onPress={() => navigate('RecommendedGroups')} size="large" text="Join new groups near me" />
    </RolePage>
  );
}
