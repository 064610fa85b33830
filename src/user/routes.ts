export interface UserInterestsParams {
  fromSignup?: boolean;
}

declare module '@/foundation/navigation/routes' {
  interface Routes {
    UserTopics: UserInterestsParams;
    UserSports: UserInterestsParams;
    RecommendedGroups: undefined;
    SelectBoard: undefined;
    SelectRole: undefined;
  }
}
