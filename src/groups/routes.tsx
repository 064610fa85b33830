import type { ParamsToCome } from '@/foundation/navigation/routes';
import type { Screen } from '@/foundation/navigation/screens';
import { headerWith } from '@/ui/header/route-header';

declare module '@/foundation/navigation/routes' {
  interface Routes {
    SelectGroupList: undefined;
    /** `isNew` comes with a group that its user has just created. */
    GroupHome: { groupId?: number; isNew?: boolean } | undefined;
    EditMyGroupList: undefined;
    ManageMyGroups: undefined;
    ChooseGroup: ParamsToCome;
  }
}

export const groupScreens: Screen[] = [
  { name: 'SelectGroupList', stacks: { myGroups: { headerShown: false } } },
  { name: 'GroupHome', stacks: { myGroups: { headerShown: false } } },
  {
    name: 'EditMyGroupList',
    stacks: { myGroups: headerWith({ title: 'Edit', button: 'Done', headerLeft: () => null }) },
  },
  { name: 'ManageMyGroups', stacks: { myGroups: { title: 'My Group List' } } },
  { name: 'ChooseGroup', stacks: { shared: { title: 'Choose group' } } },
];
