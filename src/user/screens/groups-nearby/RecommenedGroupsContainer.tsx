/*
 * Fits the shared nearby page out for groups: it supplies the first page, the call that fetches
 * further groups, the row and the texts. Groups already found can arrive in the route parameters,
 * and useNearby takes over from there. The header button moves the sign-up on to the boards,
 * passing along those it was given.
 */
import { onlyPage } from '@/foundation/http/paged-list';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { SignupStage, setCurrentSignupStage } from '@/foundation/storage/signup-stage';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { dispatchGetMyGroups } from '@/groups/actions';
import { GroupService } from '@/groups/service';
import { useOwnRequests } from '@/groups/shared/use-own-requests';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { TextBody } from '@/ui/text/texts';
import { NearbyPage } from '../../components/nearby/NearbyPage';
import { NothingNearby } from '../../components/nearby/NothingNearby';
import { useNearby } from '../../components/nearby/use-nearby';
import { profileOf } from '../../selectors';
import { GroupItem } from './GroupItem';

/** The step of the sign-up that offers the groups near home. */
export default function RecommenedGroupsContainer({ navigation, route }: ScreenProps<'RecommendedGroups'>) {
  // The screen can be opened without parameters; both lists are then empty.
  const { groups = [], groupsPage, boards = [] } = route.params ?? {};
  const dispatch = useAppDispatch();
  const profile = useAppSelector(profileOf);
  useOwnRequests();
  const found = groupsPage ? { items: groups, metaData: groupsPage } : onlyPage(groups);
  // The user id is part of the callback's signature but not needed, as groups are looked up by
  // area. `next` is spread last, so its paging fields win over fields of the same name in `area`.
  const nearby = useNearby(found, (area, _userId, next) => GroupService.getGroups({ ...area, ...next }));

  useHeaderButton(navigation, () => {
    // Joining from this list doesn't reload the user's own groups, so that happens here.
    if (profile) dispatch(dispatchGetMyGroups(profile.id));
    // Opening the next screen waits neither for the reload above nor for the stage to be stored;
    // `void` marks that promise as deliberately not awaited.
    navigate('SelectBoard', { boards });
    void setCurrentSignupStage(SignupStage.Board);
  });

  return (
    <NearbyPage
      empty={
        <NothingNearby heading="No groups in your area.">
          <TextBody color="gray4" size={1} textAlign="center">
            You're lucky to become the first one in your area.
          </TextBody>
        </NothingNearby>
      }
      invitation="Join groups or teams and play together!"
      lead="Groups in"
      nearby={nearby}
      row={(group) => <GroupItem group={group} />}
    />
  );
}
