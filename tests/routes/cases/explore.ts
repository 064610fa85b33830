/*
 * Opens the explore route on its default tab and on groups, and tries the search.
 */
import type { RouteCases } from '../route-case';
import { press, sees, type } from '../steps';

export const cases: RouteCases = {
  Explore: [
    {
      shows: ['Los Angeles', 'people are going.'],
      after: async () => {
        // The label must match in full, so the distance has to start at 15 miles.
        await press('Distance ・ 15 miles');
        await sees('Apply');
      },
    },
    { params: { activeTab: 'groups' }, shows: 'Griffith Park Runners' },
  ],
  Search: {
    shows: 'Search for groups, teams or clubs',
    after: async () => {
      await type('Search for groups, teams or clubs', 'futsal');
      await sees('Burbank Futsal Nights');
    },
  },
};
