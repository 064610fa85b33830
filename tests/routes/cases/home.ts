/*
 * Opens the home screen on its default tab and on posts, then the notifications.
 */
import type { RouteCases } from '../route-case';

export const cases: RouteCases = {
  HomeScreen: [
    { shows: 'Silver Lake Sunday Kickers' },
    { params: { activeTab: 'posts' }, shows: 'Two places left for Sunday' },
  ],
  Notifications: { shows: 'Amara Diallo commented on your post' },
};
