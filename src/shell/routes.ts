declare module '@/foundation/navigation/routes' {
  interface Routes {
    /** The stack of a signed-out user, and of a new one until the sign-up is done. */
    Auth: undefined;
    /** The tabs of a signed-in user. The Explore tab is not listed: it shares its name with its first screen. */
    Main: undefined;
    Home: undefined;
    MyGroups: { groupId?: number } | undefined;
    Notification: undefined;
    Chat: undefined;
  }
}
