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
 * Looks for groups and boards near a new user's home while the sports are being chosen, and gives the way on to the first
 * step that has something to show. That waits for nothing: what has failed or has not arrived counts as not found.
 */
export function useNextSignupStep(isSigningUp: boolean) {
  const finishSignup = useFinishSignup();
  const profile = useAppSelector(profileOf);
  const [home] = useState(() => profile && homeOf(profile));

  const near = { latitude: home?.latitude, longitude: home?.longitude, distance: EDistance.TwentyFive };
  const userId = isSigningUp ? profile?.id : undefined;
  const groups = usePageData(userId, () => GroupService.getGroups(near)).value?.items ?? [];
  const boards = usePageData(userId, () => BoardService.getBoards({ ...near, userId })).value ?? [];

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
