import { useStore } from 'react-redux';
import { sendAgain } from '@/foundation/http/send-again';
import { mergeChanges } from '@/foundation/merge';
import { action } from '@/foundation/store/actions';
import { useAppDispatch } from '@/foundation/store/hooks';
import type { RootState } from '@/foundation/store/state';
import { dispatchSelectGroup, GET_SELECTED_GROUP_SUCCESS } from '@/groups/actions';
import type { GroupInfo } from '@/groups/records';
import { isGroupSelected } from '@/groups/selectors';
import { GroupService } from '@/groups/service';
import { updateOf } from '../../components/group-update';
import { readGroup } from '../../components/read-group';

interface GroupSettings extends Pick<GroupInfo, 'groupPrivacy' | 'boardPrivacy'> {
  /** Ids. */
  topics: number[];
}

const settingsOf = ({ groupPrivacy, boardPrivacy, filters }: GroupInfo): GroupSettings => ({
  groupPrivacy,
  boardPrivacy,
  topics: filters.topics.map(({ id }) => id),
});

/** Topics that are new to the group get their names when it is read again. */
function withSettings(group: GroupInfo, { topics, ...privacy }: GroupSettings): GroupInfo {
  const known = group.filters.topics;
  const chosen = topics.map((id) => known.find((topic) => topic.id === id) ?? { id, name: '', slug: '' });
  return { ...group, ...privacy, filters: { ...group.filters, topics: chosen } };
}

/** Saves what the user changed in a group's settings, and reloads the group. Rejects if the save fails. */
export function useSaveGroup(groupId: number) {
  const dispatch = useAppDispatch();
  const store = useStore<RootState>();
  return async (edited: Partial<GroupSettings>, found: Partial<GroupSettings>) => {
    const group = await sendAgain(async () => {
      const current = await readGroup(groupId);
      const changed = withSettings(current, mergeChanges({ found, edited, current: settingsOf(current) }));
      await GroupService.updateGroup(changed.club.id, groupId, updateOf(changed));
      return changed;
    });
    if (!isGroupSelected(groupId)(store.getState())) return;
    // Shown at once, as reading the group again may take long or fail.
    dispatch(action(GET_SELECTED_GROUP_SUCCESS, { selectedGroup: group }));
    dispatch(dispatchSelectGroup(groupId));
  };
}
