import { useState } from 'react';
import { required } from '@/foundation/http/required';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { goBack } from '@/foundation/navigation/service';
import { hasSameName, isSameEmail } from '@/foundation/text/same-name';
import { GroupService } from '@/groups/service';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { PagedList } from '@/ui/lists/PagedList';
import { byId, usePagedList } from '@/ui/lists/use-paged-list';
import { usePageData } from '@/ui/page/use-page-data';
import { MemberSorting } from '../../components/MemberSorting';
import { type MemberTab, MemberTabs } from '../../components/MemberTabs';
import { type ActingMember, useActingMember } from '../../hooks/use-acting-member';
import { useSortedMembers } from '../../hooks/use-sorted-members';
import { getPrimaryMemberUser } from '../../member-facts';
import { addMember, listEverybody } from '../../member-writes';
import type { MemberInfo } from '../../records';
import { NO_MEMBERS } from '../../texts/messages';
import { OfferedMemberItem } from './OfferedMemberItem';
import { useAddMembers } from './use-add-members';

/**
 * Another club knows nothing of this one's members, so the person is created anew. Names are the member's own: the contact of
 * a child is a parent.
 */
async function copyMember({ group, actorId }: ActingMember, sourceId: number, memberId: number) {
  const { firstName, lastName, memberUsers } = await GroupService.getMemberDetails(sourceId, memberId);
  const { email, phone } = required(getPrimaryMemberUser(memberUsers) ?? memberUsers?.[0]);
  await addMember(group.club.id, {
    adminId: actorId,
    firstName,
    lastName,
    email,
    phone: phone ?? '',
    isInvited: true,
    groups: [group.id],
  });
}

/**
 * Whether two members of different clubs are one person, whose id differs there. A family shares an account and an address, so the
 * name counts too. It alone decides where one of the clubs has no address, which the other may have added since.
 */
const isSamePerson = (member: MemberInfo) => (other: MemberInfo) => {
  if (!hasSameName(member, other)) return false;
  if (member.userId && other.userId) return member.userId === other.userId;
  const [email, otherEmail] = [member.memberUser?.email, other.memberUser?.email];
  return !email || !otherEmail || isSameEmail(email, otherEmail);
};

/** An admin copies people from a group of another club into the selected group. */
export default function AddOtherGroupMemberContainer({ navigation, route }: ScreenProps<'AddOtherGroupMember'>) {
  const { groupId, onSave } = route.params;
  const acting = useActingMember();
  const [tab, setTab] = useState<MemberTab>('allMembers');
  const [wantsAdmins, setWantsAdmins] = useState(false);
  const { members, sorting } = useSortedMembers(groupId);
  const admins = usePagedList(wantsAdmins ? groupId : undefined, (id) => GroupService.getAdminsForGroup(id), byId);
  const present = usePageData(acting?.group.id, listEverybody);
  const rowPropsOf = useAddMembers(async (member) => {
    const target = required(acting);
    const members = present.now() ?? (await listEverybody(target.group.id));
    if (!members.some(isSamePerson(member))) await copyMember(target, groupId, member.id);
  });

  const switchTo = (next: MemberTab) => {
    setTab(next);
    if (next === 'admins') setWantsAdmins(true);
  };

  useHeaderButton(navigation, () => {
    // A second press, while the screen slides away, would close the screen below too.
    if (!navigation.isFocused()) return;
    goBack();
    onSave?.();
  });

  return (
    <>
      <MemberTabs active={tab} onChange={switchTo} />
      <MemberSorting {...sorting} />
      <PagedList
        empty={NO_MEMBERS}
        key={tab}
        list={tab === 'admins' ? admins : members}
        onEndReachedThreshold={0.5}
        renderItem={(member) => (
          <OfferedMemberItem {...rowPropsOf(member, present.value?.some(isSamePerson(member)) ?? false)} />
        )}
      />
    </>
  );
}
