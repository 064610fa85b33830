import { useEffect, useEffectEvent, useRef } from 'react';
import type { BoardInfo } from '@/boards/records';
import { BoardService } from '@/boards/service';
import { EDistance } from '@/foundation/enums';
import { onlyPage } from '@/foundation/http/paged-list';
import { navigate } from '@/foundation/navigation/service';
import { quietly } from '@/foundation/storage/quietly';
import { SignupStage, setCurrentSignupStage } from '@/foundation/storage/signup-stage';
import { useAppSelector } from '@/foundation/store/hooks';
import type { GroupInfo } from '@/groups/records';
import { GroupService } from '@/groups/service';
import type { ProfileInfo } from '@/user/records';
import { homeOf, profileOf } from '../../selectors';
import { useFinishSignup } from '../../use-finish-signup';

const LONGEST_WAIT_MS = 5000;

const NOTHING = { groups: onlyPage<GroupInfo>([]), boards: [] as BoardInfo[] };

/** Looks for groups and boards near a new user's home. What cannot be read counts as nothing found. */
function lookAround(profile: ProfileInfo) {
  const home = homeOf(profile);
  const near = { latitude: home?.latitude, longitude: home?.longitude, distance: EDistance.TwentyFive };
  const found = { ...NOTHING };
  const readGroups = async () => {
    found.groups = await GroupService.getGroups(near);
  };
  const readBoards = async () => {
    found.boards = await BoardService.getBoards({ ...near, userId: profile.id });
  };
  return { found, isOver: Promise.all([quietly(readGroups()), quietly(readBoards())]) };
}

const atMost = (ms: number, work: Promise<unknown>) =>
  new Promise<void>((end) => {
    const timer = setTimeout(end, ms);
    void work.then(() => {
      clearTimeout(timer);
      end();
    });
  });

/**
 * Looks for groups and boards near a new user's home, and returns a function that opens the first step with results. On a
 * slow line that function waits a few seconds for them: without them the user is never offered any.
 */
export function useNextSignupStep(isSigningUp: boolean) {
  const finishSignup = useFinishSignup();
  const profile = useAppSelector(profileOf);
  const search = useRef<ReturnType<typeof lookAround>>(undefined);

  const userId = isSigningUp ? profile?.id : undefined;
  const begin = useEffectEvent(() => {
    if (profile) search.current = lookAround(profile);
  });
  useEffect(() => {
    if (userId !== undefined) begin();
  }, [userId]);

  return async () => {
    if (search.current) await atMost(LONGEST_WAIT_MS, search.current.isOver);
    const { groups, boards } = search.current?.found ?? NOTHING;
    if (groups.items.length > 0) {
      void setCurrentSignupStage(SignupStage.GroupSearch);
      navigate('RecommendedGroups', { groups: groups.items, groupsPage: groups.metaData, boards });
    } else if (boards.length > 0) {
      void setCurrentSignupStage(SignupStage.Board);
      navigate('SelectBoard', { boards });
    } else await finishSignup();
  };
}
