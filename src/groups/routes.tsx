import type { RouteName } from '@/foundation/navigation/routes';
import type { Screen } from '@/foundation/navigation/screens';
import { headerWith } from '@/ui/header/route-header';

interface ChooseGroupParams {
  /** The route that opens for the chosen group, with its `groupId` and `groupName`. */
  navigateTo?: RouteName;
  /** Further parameters for that route. They override those two. */
  navigateParams?: object;
}

declare module '@/foundation/navigation/routes' {
  interface Routes {
    SelectGroupList: undefined;
    /** `isNew` comes with a group that its user has just created. */
    GroupHome: { groupId?: number | string; isNew?: boolean } | undefined;
    EditMyGroupList: undefined;
    ManageMyGroups: undefined;
    ChooseGroup: ChooseGroupParams | undefined;
  }
}

export const groupScreens: Screen[] = [
  {
    name: 'SelectGroupList',
    load: () => import('./screens/my-groups/SelectGroupListContainer'),
    stacks: { myGroups: { headerShown: false } },
  },
  {
    name: 'GroupHome',
    load: () => import('./screens/group-home/GroupHomeContainer'),
    stacks: { myGroups: { headerShown: false } },
  },
  {
    name: 'EditMyGroupList',
    load: () => import('./screens/edit-my-groups/EditMyGroupListContainer'),
    stacks: { myGroups: headerWith({ title: 'Edit', button: 'Done', headerLeft: () => null }) },
  },
  {
    name: 'ManageMyGroups',
    load: () => import('./screens/manage-my-groups/ManageMyGroupScreen'),
    stacks: { myGroups: { title: 'My Group List' } },
  },
  {
    name: 'ChooseGroup',
    load: () => import('./screens/choose-group/ChooseGroupScreen'),
    stacks: { shared: { title: 'Choose group' } },
  },
];
