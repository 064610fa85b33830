/*
 * Shows the selected group with its header, its tabs and the sheets that open over them. Group,
 * rights, members and events come from the store; the open tab belongs to the parent, and only
 * display state is kept here. Events are read on opening, on focus, when the network returns, on a
 * pull and after a change of person, while posts and listings are read again only if their tab is
 * open. The order matters in one place: a person is selected first, and the events are read
 * afterwards.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { getBoardPostsAction, getMoreBoardPostsAction } from '@/boards/actions';
import { postListOf } from '@/boards/selectors';
import { navigate } from '@/foundation/navigation/service';
import { action } from '@/foundation/store/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import type { MemberInfo } from '@/members/records';
import { useRefreshTriggers } from '@/ui/page/use-refresh-triggers';
import { MemberBottomSheet } from '@/ui/pickers/MemberBottomSheet';
import { ShareModal } from '@/ui/share/ShareModal';
import {
  getSelectedGroupActivitiesAction,
  getSelectedGroupEventsAction,
  REFRESH_SELECTED_GROUP_REQUEST,
  selectMemberUserAction,
} from '../../actions';
import { MyGroupsHeader } from '../../components/MyGroupsHeader';
import type { GroupInfo } from '../../records';
import { isGroupAdmin, myMembersOf, selectedMemberOf } from '../../selectors';
import { Activity } from './Activity';
import { Board } from './Board';
import { CreateSheet } from './CreateSheet';
import { EventsTab } from './EventsTab';
import { GroupMenu } from './GroupMenu';
import { Information } from './Information';
import { Menu } from './Menu';
import { informationOf, invitationTo } from './rules';
import { type Tab, TabbedScroll } from './TabbedScroll';
import { useGroupChat } from './use-group-chat';

/**
 * One shared array, so the children get the same empty list at each render while the members are
 * unknown.
 */
const NONE: MemberInfo[] = [];

interface Props {
  /** The selected group. */
  group: GroupInfo;
  tab: Tab;
  onTabChange: (tab: Tab) => void;
}

/** The group's home, once the group has loaded. */
export function GroupHomeView({ group, tab, onTabChange }: Props) {
  const dispatch = useAppDispatch();
  const openChat = useGroupChat();
  const isAdmin = useAppSelector(isGroupAdmin);
  const member = useAppSelector(selectedMemberOf);
  const myMembers = useAppSelector(myMembersOf) ?? NONE;
  const isReadingEvents = useAppSelector(({ entities }) => entities.group.eventsPhase === 'loading');
  const lastPage = useAppSelector(({ entities }) => entities.group.eventsMetaData);
  const hasMorePosts = useAppSelector((state) => postListOf(group.slug)(state)?.metaData?.hasNextPage);

  const [showTitle, setShowTitle] = useState(false);
  const [restsAt, setRestsAt] = useState(0);
  const [showUpcoming, setShowUpcoming] = useState(true);
  // One value for all four overlays, so two of them can never be open together; undefined means
  // none.
  const [overlay, setOverlay] = useState<'create' | 'menu' | 'share' | 'viewAs'>();
  const close = () => setOverlay(undefined);

  // Starts the list over, which is what the false stands for; `loadMore` passes true. The choice
  // is remembered because every later reading goes by it.
  const loadEvents = (upcoming: boolean) => {
    dispatch(getSelectedGroupEventsAction(false, upcoming));
    setShowUpcoming(upcoming);
  };
  // Unlike `loadEvents`, this hands over the number of the last page that was read, or undefined
  // if none has come yet.
  const reloadEvents = () => dispatch(getSelectedGroupEventsAction(false, showUpcoming, lastPage?.pageNumber));
  // They may be on their way already.
  const onOpen = useEffectEvent(() => {
    // Without a member there is nobody to read events for, and a second request beside a running
    // one would fetch the same list twice.
    if (member && !isReadingEvents) loadEvents(showUpcoming);
  });
  // Runs once per mount. The effect event sees the current values without being a dependency, so a
  // later change of member or phase does not trigger it again.
  useEffect(() => onOpen(), []);
  const reloadTab = () => {
    // Only the open tab is read again. The events are left out because both callers read them in
    // any case.
    if (tab === 'board') dispatch(getBoardPostsAction(group.slug));
    if (tab === 'activity') dispatch(getSelectedGroupActivitiesAction());
  };
  // The user or others may have created, changed or answered something meanwhile.
  useRefreshTriggers(['focus', 'network'], () => {
    reloadEvents();
    reloadTab();
  });
  // A pull also reads the group itself again, and it takes the events from the start instead of
  // passing on the last page number.
  const refresh = () => {
    dispatch(action(REFRESH_SELECTED_GROUP_REQUEST));
    loadEvents(showUpcoming);
    reloadTab();
  };
  const loadMore = () => {
    // Reaching the end asks for more only if the last answer announced another page; the other two
    // tabs have nothing to add.
    if (tab === 'events' && lastPage?.hasNextPage) dispatch(getSelectedGroupEventsAction(true, showUpcoming));
    if (tab === 'board' && hasMorePosts) dispatch(getMoreBoardPostsAction(group.slug));
  };
  const viewAs = (index: number) => {
    const chosen = myMembers[index];
    // The index comes from the sheet, and the list may have become shorter since, so a missing
    // entry is ignored.
    if (!chosen) return;
    dispatch(selectMemberUserAction(chosen));
    // Each row shows the answer of the person who is chosen.
    reloadEvents();
  };

  // The events, board and activity tabs stay mounted and are told whether they are visible, so
  // they keep their state when the tab changes. The menu is mounted only while it is open.
  return (
    <>
      <MyGroupsHeader
        clubName={group.isPrimary ? '' : group.club.name}
        groupName={group.name}
        onPressDots={() => setOverlay('menu')}
        onPressTitle={() => navigate('GroupPage', { groupId: group.id })}
        onSharePress={() => setOverlay('share')}
        showTitle={showTitle}
      />
      <TabbedScroll
        head={
          <Information
            {...informationOf(group)}
            memberName={member?.fullName}
            onChatPress={openChat}
            onInvitePress={() => setOverlay('share')}
            onMembersPress={() => navigate('ManageGroupMembers', { currentGroup: group, isAdmin })}
            onMorePress={() => setOverlay('create')}
            onMyMembersPress={() => setOverlay('viewAs')}
            onSubgroupsPress={() => navigate('SubGroupList')}
            showMyMembers={myMembers.length > 1}
          />
        }
        onEndReached={loadMore}
        onNameHidden={setShowTitle}
        onRefresh={refresh}
        onRest={setRestsAt}
        onTabChange={onTabChange}
        tab={tab}
      >
        {tab === 'menu' ? <Menu group={group} /> : null}
        <EventsTab groupId={group.id} loadEvents={loadEvents} showUpcoming={showUpcoming} visible={tab === 'events'} />
        <Board restsAt={restsAt} slug={group.slug} visible={tab === 'board'} />
        <Activity group={group} visible={tab === 'activity'} />
      </TabbedScroll>

      <CreateSheet close={close} group={group} visible={overlay === 'create'} />
      <GroupMenu close={close} group={group} visible={overlay === 'menu'} />
      <ShareModal
        {...invitationTo(group)}
        onPressBoard={() => navigate('CreatePost', { group })}
        onPressChat={() => navigate('SelectChat', { group })}
        setShowShareModal={close}
        showShareModal={overlay === 'share'}
      />
      <MemberBottomSheet
        heading="View as"
        items={myMembers}
        onSelect={viewAs}
        selectedItem={member}
        setVisible={close}
        visible={overlay === 'viewAs'}
      />
    </>
  );
}
