export interface ExploreParams {
  activeTab?: 'events' | 'groups' | 'coaches';
}

declare module '@/foundation/navigation/routes' {
  interface Routes {
    /** The stack of a signed-out user, and of a new one until the sign-up is done. */
    Auth: undefined;
    /** The tabs of a signed-in user. */
    Main: undefined;
    Home: undefined;
    /** The tab and its first screen bear one name. */
    Explore: ExploreParams | undefined;
    MyGroups: undefined;
    Notification: undefined;
    Chat: undefined;

    IntroPage: undefined;
    HomeScreen: undefined;
    SelectGroupList: undefined;
    Notifications: undefined;
    InBox: undefined;
  }
}
