/*
 * Opens a group's public page, the steps of the creation wizard, and the routes that edit a group.
 * `GroupPage` is opened once by id and once by slug. Wizard steps 2 to 5 all start from
 * `filledIn`, so each can be opened without going through the ones before it.
 */
import { ARROYO, EASTSIDE, EASTSIDE_U10, KICKERS } from '@server/world/groups';
import { dispatchSelectGroup } from '@/groups/actions';
import { GroupService } from '@/groups/service';
import type { RouteCases } from '../route-case';
import { press, sees } from '../steps';

/** An existing group has all the data that the wizard's steps take as params. */
async function filledIn() {
  const group = await GroupService.getGroupById(ARROYO);
  // `topics` comes after the spread, so it is an empty list whatever the group's filters hold. The
  // other filters are kept, and the loaded group is not changed.
  return { groupData: { ...group, filters: { ...group.filters, topics: [] } } };
}

export const cases: RouteCases = {
  GroupPage: [
    {
      params: { groupId: EASTSIDE },
      shows: ['Small groups with Grace', 'QUORVEL User', 'View this group'],
    },
    { params: { groupSlug: 'arroyo-athletic' }, shows: ['This group is private', 'Join this group'] },
  ],
  AboutGroup: { before: ({ dispatch }) => dispatch(dispatchSelectGroup(KICKERS)), shows: 'the pinnies' },
  ChooseGroupType: { params: { onSave() {} }, shows: 'Club & League' },
  CreateGroupStep1: { shows: 'Los Angeles, CA' },
  CreateGroupStepOne: { shows: 'Los Angeles, CA' },
  CreateGroupStep2: {
    params: filledIn,
    shows: 'Sports Type*',
    after: async () => {
      // The button's name may hold more than these words, so a part of it is matched.
      await press(/Choose Privacy/);
      await sees('Closed');
    },
  },
  CreateGroupStep3: { params: filledIn, shows: 'Family activities' },
  CreateGroupStep4: { params: filledIn, shows: 'Pasadena Soccer Team' },
  CreateGroupStep5: { params: filledIn, shows: 'Minimum 20 characters' },
  ChangeRepresentative: { params: { groupId: EASTSIDE }, shows: 'Grace Kim' },
  EditGroupInfo: {
    // The subgroup is loaded first, because the editor takes the whole group as `info`.
    params: async () => ({ info: await GroupService.getGroupById(EASTSIDE_U10) }),
    shows: ['Eastside United U10', 'Maya Torres', 'Delete this subgroup'],
  },
};
