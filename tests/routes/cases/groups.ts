/*
 * Opens the lists of a person's groups and the group home. The home is seen by three people in
 * three different groups, since what it offers depends on both.
 */
import { EASTSIDE, KICKERS, REED_TRAINING } from '@server/world/groups';
import type { RouteCases } from '../route-case';
import { chooseTab, press, sees } from '../steps';

export const cases: RouteCases = {
  SelectGroupList: { shows: ['Silver Lake Sunday Kickers', 'Your Communities'] },
  GroupHome: [
    {
      params: { groupId: KICKERS },
      shows: ['Silver Lake Sunday Kickers', 'Send Email'],
      after: async () => {
        // Each tab has to show a text of its own before the next is chosen, so a tab that fails to
        // load is not passed over.
        await chooseTab('Events');
        await sees('You are going');
        await chooseTab('Board');
        await sees('Comment');
        await press('Create');
        await sees('List Training/Coaching');
      },
    },
    { as: 'parent', params: { groupId: EASTSIDE }, shows: '2 Subgroups', after: () => press(/^View as/) },
    {
      as: 'coach',
      params: { groupId: REED_TRAINING },
      shows: 'Reed Soccer Training',
      after: async () => {
        // The training group has its offer to book under this tab.
        await chooseTab('Activity');
        await sees('Book now');
      },
    },
  ],
  EditMyGroupList: { shows: 'Silver Lake Sunday Kickers', after: () => press('Sort') },
  ManageMyGroups: { shows: 'Silver Lake Sunday Kickers' },
};
