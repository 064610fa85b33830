import type { Screen } from '@/foundation/navigation/screens';

const load = () => import('./NotBuiltYet');

/**
 * Routes whose screens are still to be built: each shows a page that says so. A feature that registers the route in its own
 * `routes.ts` takes it over, and its line here goes.
 */
export const unbuiltScreens: Screen[] = [
  { name: 'IntroPage', load, stacks: { auth: { title: 'Quorvel' } } },
  { name: 'ConfirmInformation', load, stacks: { auth: { title: 'Confirm your information' } } },
  { name: 'SelectBoard', load, stacks: { auth: { title: 'Community' } } },
  { name: 'SelectRole', load, stacks: { auth: {} } },
  { name: 'RecommendedGroups', load, stacks: { auth: { title: 'Groups' } } },
  { name: 'UserTopics', load, stacks: { auth: { title: 'Topics & Interests' } }, initialParams: { fromSignup: true } },
  { name: 'UserSports', load, stacks: { auth: { title: 'Sports & Activities' } } },
  { name: 'HomeScreen', load, stacks: { home: { title: 'Home' } } },
  { name: 'Explore', load, stacks: { explore: {} } },
  { name: 'SelectGroupList', load, stacks: { myGroups: { title: 'Groups' } } },
  { name: 'Notifications', load, stacks: { notification: {} } },
  { name: 'InBox', load, stacks: { chat: { title: 'Chat' } } },
];
