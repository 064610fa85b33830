import { useEffect, useEffectEvent } from 'react';
import { getUserBoardAction } from '@/boards/actions';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { TopSpace } from '@/ui/layout/TopSpace';
import { profileOf } from '@/user/selectors';
import { dispatchGetMyGroups } from '../../actions';
import { useMyGroups } from '../../shared/use-my-groups';
import { SelectGroupListPresenter } from './SelectGroupListPresenter';
import { SelectGroupsHeader } from './SelectGroupsHeader';
import { sectionsOf } from './sections';

/** The Groups tab: the user's groups and communities. Flows keep both lists current as far as the user changes them. */
export default function SelectGroupListContainer({ navigation }: ScreenProps<'SelectGroupList'>) {
  const dispatch = useAppDispatch();
  const profile = useAppSelector(profileOf);
  const myGroups = useMyGroups();
  const boards = useAppSelector(({ entities }) => entities.user.boards);
  const boardsPhase = useAppSelector(({ entities }) => entities.user.boardsPhase);

  // An admin may have let the user into a group, or removed them. A return from a group reads nothing, as the order by
  // visits would change under the user's finger.
  const reloadGroups = useEffectEvent(() => {
    if (myGroups.phase === 'ready' && profile) dispatch(dispatchGetMyGroups(profile.id, true));
  });
  useEffect(() => {
    reloadGroups();
    return navigation.getParent()?.addListener('focus', reloadGroups);
  }, [navigation]);

  return (
    <>
      <TopSpace />
      <SelectGroupsHeader onPressPhoto={() => navigate('Settings')} photo={profile?.photo} />
      <SelectGroupListPresenter
        {...sectionsOf(myGroups.value ?? [])}
        boards={boards.filter(({ isJoined }) => isJoined)}
        boardsPhase={boardsPhase}
        groupsPhase={myGroups.phase}
        onCreateGroupPress={() => navigate('CreateGroupStepOne')}
        onGroupPress={({ id }) => navigate('GroupHome', { groupId: id })}
        onPressBoard={({ slug }) => navigate('Community', { slug })}
        onPressEdit={() => navigate('EditMyGroupList')}
        onRefresh={myGroups.reload}
        onRetryBoards={() => dispatch(getUserBoardAction())}
        refreshing={false}
      />
    </>
  );
}
