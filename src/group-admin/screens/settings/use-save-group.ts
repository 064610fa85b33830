import { useStore } from 'react-redux';
import { useAppDispatch } from '@/foundation/store/hooks';
import type { RootState } from '@/foundation/store/state';
import { dispatchSelectGroup } from '@/groups/actions';
import type { GroupInfo, GroupUpdateInfo } from '@/groups/records';
import { selectedGroupOf } from '@/groups/selectors';
import { GroupService } from '@/groups/service';

type Changes = Partial<Pick<GroupInfo, 'groupPrivacy' | 'boardPrivacy'> & { topics: number[] }>;

/** An update replaces the whole group, so all other fields are sent unchanged. */
function updateOf(group: GroupInfo, changes: Changes): GroupUpdateInfo {
  const { name, description, photo, location, representative } = group;
  const { groupType, ageGroup, youthGroup, genderGroup, sports, topics } = group.filters;
  return {
    name,
    description,
    photo,
    location,
    groupPrivacy: changes.groupPrivacy ?? group.groupPrivacy,
    boardPrivacy: changes.boardPrivacy ?? group.boardPrivacy,
    representativeId: representative?.id,
    filters: {
      groupType,
      ageGroup,
      youthGroup,
      genderGroup,
      sports: sports.map(({ id }) => id),
      topics: changes.topics ?? topics.map(({ id }) => id),
    },
  };
}

/** Saves changes to the selected group as it is at that moment, and reloads it. Rejects if the save fails. */
export function useSaveGroup(groupId: number) {
  const dispatch = useAppDispatch();
  const store = useStore<RootState>();
  return async (changes: Changes) => {
    const group = selectedGroupOf(store.getState());
    if (group?.id !== groupId) throw new Error('Another group is open.');
    await GroupService.updateGroup(group.club.id, groupId, updateOf(group, changes));
    dispatch(dispatchSelectGroup(groupId));
  };
}
