import { IMAGE_ASSET_URL } from '@/foundation/settings';

const picture = (name: string) => `${IMAGE_ASSET_URL}/imageasset/mygroups/${name}.png`;

/** @unused What somebody without groups can start with; `navigateTo` is a route. */
export const HOME_SUGGESTION_ITEMS = [
  {
    photoUrl: picture('board'),
    title: 'Soccer Board',
    subtext: 'Join your local soccer community and share your interests.',
    navigateTo: 'BoardHome',
  },
  {
    photoUrl: picture('discover'),
    title: 'Discover Groups',
    subtext: 'Explore soccer teams, clubs, and groups near you.',
    navigateTo: 'GroupList',
  },
  {
    photoUrl: picture('find'),
    title: 'Find your team',
    subtext: "Search by team or club's name to join.",
    navigateTo: 'Search',
  },
] as const;
