import { EASTSIDE, KICKERS, REED_TRAINING } from '@server/world/groups';
import { fireEvent, screen } from '@testing-library/react-native/pure';
import type { RouteCases } from '../route-case';
import { press, sees } from '../steps';

const choose = (tab: string) => fireEvent.press(screen.getByRole('tab', { name: tab }));

export const cases: RouteCases = {
  SelectGroupList: { shows: ['Silver Lake Sunday Kickers', 'Your Communities'] },
  GroupHome: [
    {
      params: { groupId: KICKERS },
      shows: ['Silver Lake Sunday Kickers', 'Send Email'],
      after: async () => {
        choose('Events');
        await sees('Going?');
        choose('Board');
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
        choose('Activity');
        await sees('Book now');
      },
    },
  ],
  EditMyGroupList: { shows: 'Silver Lake Sunday Kickers', after: () => press('Sort') },
  ManageMyGroups: { shows: 'Silver Lake Sunday Kickers' },
};
