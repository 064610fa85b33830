/*
 * Turns a group's record into the props of its card by combining it with what the app knows of the
 * user's membership. The hook reads the user's groups and the join state once, and the function it
 * returns calls no hooks, so a list may call it for each row. After a join that state changes, the
 * list renders again and the card gets its new button.
 */
import { EAgeGroup, EMemberStatus } from '@/foundation/enums';
import { getAgeHelper } from '@/foundation/labels/option-labels';
import { getGroupType } from '@/foundation/labels/type-names';
import { jumpTo, navigate } from '@/foundation/navigation/service';
import { getPhoto } from '@/foundation/photos/photo';
import { useAppSelector } from '@/foundation/store/hooks';
import type { GroupInfo } from '../records';
import { myGroupsOf } from '../selectors';
import type { CardItemProps } from './CardItem';
import { type JoinAnnouncement, useJoinGroup } from './use-join-group';

/** Returns a function that gives a group's `CardItem` props. A joined group shows "Joined" until the list unmounts. */
export function useGroupCards(announce: JoinAnnouncement): (group: GroupInfo) => CardItemProps {
  const myGroups = useAppSelector(myGroupsOf);
  const { join, statusOf } = useJoinGroup();

  return (group) => {
    const { id: groupId, location, filters } = group;
    // Undefined while the user's groups aren't loaded, which counts as not being a member.
    const isMember = myGroups?.some(({ id }) => id === groupId);
    return {
      name: group.name,
      address: [location.city, location.state].filter(Boolean).join(', '),
      photo: getPhoto(group.photo),
      memberCount: group.membersCount,
      type: getGroupType(filters?.groupType),
      age: getAgeHelper(filters?.ageGroup ?? EAgeGroup.Adult).label,
      rating: group.point,
      reviewsCount: group.reviewsCount,
      memberStatus: isMember ? EMemberStatus.Enabled : EMemberStatus.None,
      showJoined: statusOf(groupId) === EMemberStatus.Enabled,
      // Until an admin has let the user in.
      showRequested: !isMember && statusOf(groupId) === EMemberStatus.Requested,
      onPress: () => navigate('GroupPage', { groupId }),
      // The returned status can be dropped because the card reads `statusOf`, and `join` shows its
      // own dialog on failure.
      onPressJoin: () => void join(group, announce),
      onVisitPress: () => jumpTo('MyGroups', 'GroupHome', { groupId }),
    };
  };
}
