import type { Screen } from '@/foundation/navigation/screens';
import NotBuiltYet from './NotBuiltYet';

const load = { default: NotBuiltYet };

/**
 * Routes whose screens are still to be built: each shows a page that says so. A feature that registers the route in its own
 * `routes.tsx` takes it over, and its line here goes.
 */
export const unbuiltScreens: Screen[] = [
  { name: 'IntroPage', load, stacks: { auth: { headerShown: false } } },
  { name: 'ConfirmInformation', load, stacks: { auth: { title: 'Confirm your information' } } },
  { name: 'SelectBoard', load, stacks: { auth: { title: 'Community' } } },
  { name: 'SelectRole', load, stacks: { auth: {} } },
  { name: 'RecommendedGroups', load, stacks: { auth: { title: 'Groups' } } },
  { name: 'UserTopics', load, stacks: { auth: { title: 'Topics & Interests' } }, initialParams: { fromSignup: true } },
  { name: 'UserSports', load, stacks: { auth: { title: 'Sports & Activities' } } },
  { name: 'HomeScreen', load, stacks: { home: { headerShown: false } } },
  { name: 'Explore', load, stacks: { explore: { headerShown: false } } },
  { name: 'SelectGroupList', load, stacks: { myGroups: { headerShown: false } } },
  { name: 'Notifications', load, stacks: { notification: { headerShown: false } } },
  { name: 'InBox', load, stacks: { chat: { headerShown: false } } },
];
