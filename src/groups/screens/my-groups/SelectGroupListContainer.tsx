import { navigate } from '@/foundation/navigation/service';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { TopSpace } from '@/ui/layout/TopSpace';
import { profileOf } from '@/user/selectors';
import { dispatchGetMyGroups } from '../../actions';
import { myGroupsOf } from '../../selectors';
import { SelectGroupListPresenter } from './SelectGroupListPresenter';
import { SelectGroupsHeader } from './SelectGroupsHeader';
import { sectionsOf } from './sections';

/** The Groups tab: the user's groups and communities. Flows keep both lists current, so opening it reads nothing. */
export default function SelectGroupListContainer() {
  const dispatch = useAppDispatch();
  const profile = useAppSelector(profileOf);
  const myGroups = useAppSelector(myGroupsOf);
  const isFetching = useAppSelector(({ ui }) => ui.group.fetchingMyGroups);
  const boards = useAppSelector(({ entities }) => entities.user.boards);
  const unread = isFetching ? 'loading' : 'failed';

  return (
    <>
      <TopSpace />
      <SelectGroupsHeader onPressPhoto={() => navigate('Settings')} photo={profile?.photo} />
      <SelectGroupListPresenter
        {...sectionsOf(myGroups ?? [])}
        boards={boards.filter(({ isJoined }) => isJoined)}
        onCreateGroupPress={() => navigate('CreateGroupStepOne')}
        onGroupPress={({ id }) => navigate('GroupHome', { groupId: id })}
        onPressBoard={({ slug }) => navigate('Community', { slug })}
        onPressEdit={() => navigate('EditMyGroupList')}
        onRefresh={() => profile && dispatch(dispatchGetMyGroups(profile.id))}
        refreshing={false}
        status={myGroups ? 'ready' : unread}
      />
    </>
  );
}
