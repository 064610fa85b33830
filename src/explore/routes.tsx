/*
 * Describes three screens, each behind a load function that imports its module only when called,
 * and adds their parameters to the shared Routes interface.
 */
import type { Screen } from '@/foundation/navigation/screens';
import type { ExploreTab, HomeTab } from './tabs';

interface ExploreParams {
  activeTab?: ExploreTab;
}

/**
 * The imports make this file a module, so the block extends the existing declarations by merging
 * instead of replacing them.
 */
declare module '@/foundation/navigation/routes' {
  interface Routes {
    HomeScreen: { activeTab?: HomeTab | null } | undefined;
    /** The name of both the tab and its first screen. */
    Explore: ExploreParams | undefined;
    Search: undefined;
  }
}

export const exploreScreens: Screen[] = [
  {
    name: 'HomeScreen',
    load: () => import('./screens/home/HomeScreenContainer'),
    stacks: { home: { headerShown: false } },
    initialParams: { home: { activeTab: 'events' } },
  },
  {
    name: 'Explore',
    load: () => import('./screens/explore/ExploreHomeContainer'),
    stacks: { explore: { headerShown: false } },
  },
  { name: 'Search', load: () => import('./screens/search/SearchScreen'), stacks: { shared: { headerShown: false } } },
];
