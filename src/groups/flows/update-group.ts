import { call, put, select } from 'typed-redux-saga';
import { openGlobalFailModal } from '@/foundation/common/actions';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { DONE, failed, TOLD } from '@/foundation/flows/outcome';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { isUnanswered } from '@/foundation/http/failure';
import { navigate } from '@/foundation/navigation/service';
import { quietly } from '@/foundation/storage/quietly';
import { action } from '@/foundation/store/actions';
import * as does from '../actions';
import type { GroupInfo, GroupUpdateInfo } from '../records';
import { myGroupsOf, selectedGroupOf } from '../selectors';
import { GroupService } from '../service';
import { storeSelectedGroup } from './open-group';

/** This flow sends once. If no answer comes, the form reads the group anew and asks again. */
export const updateGroup = () =>
  oneAtATime(does.UPDATE_GROUP_REQUEST, ({ clubId, groupId, group }) => whilePending(save(clubId, groupId, group)));

function* save(clubId: number, groupId: number, update: GroupUpdateInfo) {
  try {
    yield* call(GroupService.updateGroup, clubId, groupId, update);
  } catch (error) {
    yield* put(action(does.UPDATE_GROUP_FAILURE));
    if (isUnanswered(error)) return failed(error);
    yield* checkTimeout(error);
    const text = 'Please try again later';
    yield* put(openGlobalFailModal(error, { headerText: 'Error in updating group', text, error }));
    return TOLD;
  }
  // The group is saved. If reading it back fails, the values that were sent are shown.
  const saved = yield* call(() => quietly(GroupService.getGroupById(groupId)));
  const changed = (group: GroupInfo) => (saved ? { ...group, ...saved } : withUpdate(group, update));

  const groups = yield* select(myGroupsOf);
  if (groups) {
    const changedGroups = groups.map((group) => (group.id === groupId ? changed(group) : group));
    yield* put(action(does.UPDATE_GROUP_SUCCESS, { groups: changedGroups }));
  }
  const open = yield* select(selectedGroupOf);
  const selected = saved ?? (open?.id === groupId && withUpdate(open, update));
  if (selected) yield* storeSelectedGroup(selected);
  yield* call(() => navigate('MyGroups'));
  return DONE;
}

/** An update has only the ids of sports, topics and the representative, so these keep their values until the next load. */
function withUpdate(group: GroupInfo, { representativeId: _id, filters, ...plain }: GroupUpdateInfo): GroupInfo {
  const { sports, topics } = group.filters;
  return { ...group, ...plain, filters: { ...group.filters, ...filters, sports, topics } };
}
