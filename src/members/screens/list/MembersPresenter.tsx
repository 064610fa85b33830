/*
 * Shows a group's members under two tabs, one with everybody and one with the admins, in a single
 * paged list. Search text and order feed the first list, while the second is loaded by
 * `loadAdmins`. A row's button opens the one shared sheet through a ref, and the sheet calls the
 * handlers made here. The tab and the order make up the list's key, so changing either remounts
 * it.
 */
import { memo, useCallback, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { EMemberSortCriteria } from '@/foundation/enums';
import { SectionMargin } from '@/foundation/grid';
import { useAppSelector } from '@/foundation/store/hooks';
import { selectedMemberOf } from '@/groups/selectors';
import { GroupService } from '@/groups/service';
import { SearchBox } from '@/ui/inputs/SearchBox';
import { useDebounced } from '@/ui/inputs/use-debounced';
import { StickyKeyboardView } from '@/ui/keyboard/StickyKeyboardView';
import { PagedSectionList } from '@/ui/lists/PagedSectionList';
import { byId, usePagedList } from '@/ui/lists/use-paged-list';
import { MemberSkeleton } from '@/ui/loading/skeletons';
import { Notice } from '@/ui/page/Notice';
import { TextBody } from '@/ui/text/texts';
import { MemberSorting } from '../../components/MemberSorting';
import { type MemberTab, MemberTabs } from '../../components/MemberTabs';
import { useListFailureMessage } from '../../hooks/use-show-message';
import { useSortedMembers } from '../../hooks/use-sorted-members';
import type { MemberInfo } from '../../records';
import { NO_MEMBERS } from '../../texts/messages';
import { GroupMemberItem } from './GroupMemberItem';
import { type MemberControlHandle, MemberControlModal } from './MemberControlModal';
import { activeFirst, adminsInOrder } from './member-actions';
import { navigateToMemberProfile, useMemberHandlers } from './use-member-handlers';

/**
 * `adminsInOrder` expects the newest first, so the criterion here and the reversal there belong
 * together. An answer of C, B, A with B as owner is turned into A, B, C and ends as B, A, C.
 */
async function loadAdmins(groupId: number) {
  const page = await GroupService.getAdminsForGroup(groupId, EMemberSortCriteria.RecentlyJoined);
  return { ...page, items: adminsInOrder(page.items) };
}

interface MemberRowProps {
  member: MemberInfo;
  onPressMore: (member: MemberInfo) => void;
}

/** A group can have hundreds of members, so a further page draws no row on show anew. */
const MemberRow = memo(({ member, onPressMore }: MemberRowProps) => (
  <GroupMemberItem
    {...member}
    onPress={() => navigateToMemberProfile(member)}
    onPressMore={() => onPressMore(member)}
    showMembership
  />
));

/** All members, with search and order, and the admins. */
export function MembersPresenter({ groupId }: { groupId: number }) {
  // The sheet compares this member with the one pressed to decide which actions to offer.
  const viewer = useAppSelector(selectedMemberOf);
  const [tab, setTab] = useState<MemberTab>('allMembers');
  // Turns true when the admins' tab is first chosen and is not set back. Until then `usePagedList`
  // gets no group id, and returning to the first tab does not take the id away again.
  const [wantsAdmins, setWantsAdmins] = useState(false);
  const [search, setSearch] = useState('');
  const sheet = useRef<MemberControlHandle>(null);

  // The search box shows `search` at each keystroke, while the query follows the debounced value.
  const { members, sorting } = useSortedMembers(groupId, useDebounced(search));
  const admins = usePagedList(wantsAdmins ? groupId : undefined, loadAdmins, byId);
  const handlers = useMemberHandlers(groupId, members, admins);
  useListFailureMessage(members);

  const showsAll = tab === 'allMembers';
  // Both states change in one press, so the admins' list has its group id in the same render that
  // first shows it.
  const switchTo = (next: MemberTab) => {
    setTab(next);
    if (next === 'admins') setWantsAdmins(true);
  };
  // Must stay the same function between renders, or `memo` on `MemberRow` would have no effect.
  // The empty dependency list is enough because a ref object does not change.
  const openSheet = useCallback((member: MemberInfo) => sheet.current?.open(member), []);

  // With A active, B inactive and C active, the first tab shows A and C while pages are still to
  // come, and A, C, B once the list is whole. B then falls under the title for inactive members.
  // Admins all get the empty title, whether active or not.
  return (
    <StickyKeyboardView>
      <MemberTabs active={tab} onChange={switchTo} />
      <SearchBox searchValue={search} setSearchValue={setSearch} />
      {showsAll ? <MemberSorting {...sorting} /> : null}
      <PagedSectionList
        empty={<Notice isAnswer text={NO_MEMBERS} />}
        // Remounting resets the scroll position when the tab or the order changes.
        key={`${tab} ${sorting.sortCriteria}`}
        list={showsAll ? { ...members, items: activeFirst(members.items, members.isWhole) } : admins}
        loading={<MemberSkeletons />}
        onEndReachedThreshold={0.5}
        renderItem={(member) => <MemberRow member={member} onPressMore={openSheet} />}
        renderTitle={(title) => <SectionTitle title={title} />}
        stickySectionHeadersEnabled={false}
        titleOf={({ isActive }) => (showsAll && !isActive ? 'Non Active/Non Player' : '')}
      />
      <MemberControlModal currentMember={viewer} handlers={handlers} ref={sheet} />
    </StickyKeyboardView>
  );
}

/**
 * An empty title draws nothing at all, so active members and admins have no heading and no gap
 * above them.
 */
const SectionTitle = ({ title }: { title: string }) =>
  title ? (
    <TextBody role="heading" size={1} style={styles.title} weight={1}>
      {title}
    </TextBody>
  ) : null;

/**
 * The rows are alike and never reordered, so their numbers can serve as keys.
 */
const PLACEHOLDERS = Array.from({ length: 14 }, (_, row) => row);

/**
 * Also used by `MemberContainer` while the group is being found, so the same placeholder stays on
 * show until the first members arrive.
 */
export const MemberSkeletons = () => (
  <View style={styles.placeholders}>
    {PLACEHOLDERS.map((row) => (
      <MemberSkeleton key={row} />
    ))}
  </View>
);

/**
 * The placeholders may shrink and hide what overflows, so on a low screen the surplus of the 14
 * rows is cut off.
 */
const styles = StyleSheet.create({
  title: { paddingHorizontal: SectionMargin, paddingVertical: 8, backgroundColor: ColorSet.gray8 },
  placeholders: { flexShrink: 1, overflow: 'hidden', paddingHorizontal: SectionMargin },
});
