/*
 * Lists the tabs as plain data: each ties a route of the tab bar to a stack, the screen that stack
 * starts on and a function that draws the icon for a selected or unselected tab. Two of the icons
 * are components that read a count from the store; the others just switch between two pictures.
 */
import type { ReactNode } from 'react';
import type { RouteName } from '@/foundation/navigation/routes';
import type { StackName } from '@/foundation/navigation/screens';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { InboxWithNoti, NumberOfNotification } from './badge-icons';

interface Tab {
  route: RouteName;
  label: string;
  stack: StackName;
  /** The screen that the tab's stack starts on. */
  first: RouteName;
  icon: (focused: boolean) => ReactNode;
}

const plainIcon = (filled: IconName, outlined: IconName) => (focused: boolean) => (
  <Icon name={focused ? filled : outlined} size={24} />
);

/** The tabs of a signed-in user, from left to right. */
export const tabs: Tab[] = [
  {
    route: 'Home',
    label: 'Home',
    stack: 'home',
    first: 'HomeScreen',
    icon: plainIcon('iconFilledNavigationPressedMe', 'iconOutlineNavigationNormalMe'),
  },
  {
    route: 'Explore',
    label: 'Explore',
    stack: 'explore',
    first: 'Explore',
    icon: plainIcon('searchFilled', 'search'),
  },
  {
    route: 'MyGroups',
    label: 'Groups',
    stack: 'myGroups',
    first: 'SelectGroupList',
    icon: plainIcon('igroupfilled', 'igroup'),
  },
  {
    route: 'Notification',
    label: 'Notifications',
    stack: 'notification',
    first: 'Notifications',
    // Rendered as an element and not called as a function, because the component uses a store hook
    // of its own.
    icon: (focused) => <NumberOfNotification focused={focused} />,
  },
  {
    route: 'Chat',
    label: 'Chat',
    stack: 'chat',
    first: 'InBox',
    icon: (focused) => <InboxWithNoti focused={focused} />,
  },
];
