import { useState } from 'react';
import { BoardService } from '@/boards/service';
import { EDistance } from '@/foundation/enums';
import { navigate } from '@/foundation/navigation/service';
import { SignupStage, setCurrentSignupStage } from '@/foundation/storage/signup-stage';
import { useAppSelector } from '@/foundation/store/hooks';
import { GroupService } from '@/groups/service';
import { usePageData } from '@/ui/page/use-page-data';
import { homeOf, profileOf } from '../../selectors';
import { useFinishSignup } from '../../use-finish-signup';

/**
 * Prefetches the groups and boards near a new user's home, and returns a function that opens the first step with
 * results. That function does not wait: a request that has failed or is still running counts as no results.
 */
export function useNextSignupStep(isSigningUp: boolean) {
  const finishSignup = useFinishSignup();
  const profile = useAppSelector(profileOf);
  const [home] = useState(() => profile && homeOf(profile));

  const near = { latitude: home?.latitude, longitude: home?.longitude, distance: EDistance.TwentyFive };
  const userId = isSigningUp ? profile?.id : undefined;
  const groups = usePageData(userId, () => GroupService.getGroups(near), { reloadOn: [] }).value?.items ?? [];
  const boards = usePageData(userId, () => BoardService.getBoards({ ...near, userId }), { reloadOn: [] }).value ?? [];

  return async () => {
    if (groups.length > 0) {
      void setCurrentSignupStage(SignupStage.GroupSearch);
      navigate('RecommendedGroups', { groups, boards });
    } else if (boards.length > 0) {
      void setCurrentSignupStage(SignupStage.Board);
      navigate('SelectBoard', { boards });
    } else await finishSignup();
  };
}
