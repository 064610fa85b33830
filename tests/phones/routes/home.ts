import type { RouteCases } from '../route-case';

export const cases: RouteCases = {
  HomeScreen: { shows: 'Silver Lake Sunday Kickers' },
  Notifications: { shows: 'Amara Diallo commented on your post' },
};
