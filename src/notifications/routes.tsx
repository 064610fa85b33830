/*
 * Declares the notification route, which takes no parameters, and lists its screen for two stacks,
 * each with its own header options.
 */
import type { Screen } from '@/foundation/navigation/screens';

declare module '@/foundation/navigation/routes' {
  interface Routes {
    Notifications: undefined;
  }
}

export const notificationScreens: Screen[] = [
  {
    name: 'Notifications',
    // The screen's module is imported when `load` is called, not with this list.
    load: () => import('./screens/notifications/NotificationScreen'),
    stacks: { notification: { headerShown: false }, chat: { title: 'Notifications' } },
  },
];
