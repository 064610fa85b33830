import { getUserBoardAction } from '@/boards/actions';
import { navigate } from '@/foundation/navigation/service';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { TopSpace } from '@/ui/layout/TopSpace';
import { profileOf } from '@/user/selectors';
import { useMyGroups } from '../../shared/use-my-groups';
import { SelectGroupListPresenter } from './SelectGroupListPresenter';
import { SelectGroupsHeader } from './SelectGroupsHeader';
import { sectionsOf } from './sections';

/** The Groups tab: the user's groups and communities. Flows keep both lists current, so opening it reads nothing. */
export default function SelectGroupListContainer() {
  const dispatch = useAppDispatch();
  const profile = useAppSelector(profileOf);
  const myGroups = useMyGroups();
  const boards = useAppSelector(({ entities }) => entities.user.boards);
  const boardsPhase = useAppSelector(({ entities }) => entities.user.boardsPhase);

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
