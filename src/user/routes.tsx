import { View } from 'react-native';
import type { BoardInfo } from '@/boards/records';
import type { PageInfo } from '@/foundation/http/paged-list';
import type { Screen, ScreenOptions } from '@/foundation/navigation/screens';
import { setUserExpandedShown } from '@/foundation/storage/hints';
import { quietly } from '@/foundation/storage/quietly';
import type { GroupInfo } from '@/groups/records';
import { HeaderBackButton } from '@/ui/header/HeaderBackButton';
import { closeCross, headerWith } from '@/ui/header/route-header';

/** The sports and topics pages serve the sign-up, the announcement on the home page, and the settings. */
interface UserTopicsParams {
  fromSignup?: boolean;
  fromModal?: boolean;
}

type UserSportsParams = UserTopicsParams;

/** What an earlier step found near home is shown without another request. */
interface SelectBoardParams {
  boards?: BoardInfo[];
}

/** The boards are only passed on to the next step. */
interface RecommendedGroupsParams extends SelectBoardParams {
  groups?: GroupInfo[];
  /** Set if there may be more than these `groups`: the data of the page that they are. */
  groupsPage?: PageInfo;
}

declare module '@/foundation/navigation/routes' {
  interface Routes {
    /** Both the stack of the settings and its first page. */
    Settings: undefined;
    HelpCenter: undefined;
    TermsAndPrivacy: undefined;
    Terms: undefined;
    PrivacyPolicy: undefined;
    FeedBack: undefined;
    HowToUse: undefined;
    TipsForOrganizer: undefined;

    EditProfile: undefined;
    /** A user, or a group's member. Open it with `push`: `navigate` would mix these with those of a page that is open. */
    ViewPlayerInfo: { userId?: number | string; memberId?: number; groupId?: number };
    PlayerBio: undefined;
    Invite: undefined;
    Permissions: undefined;
    NotificationSettings: undefined;

    QuorvelExpanding: undefined;
    ExpandingTopics: UserTopicsParams | undefined;
    UserTopics: UserTopicsParams | undefined;
    UserSports: UserSportsParams | undefined;
    RecommendedGroups: RecommendedGroupsParams | undefined;
    SearchGroups: undefined;
    SelectBoard: SelectBoardParams | undefined;
    SelectRole: undefined;
    AdminRole: undefined;
    MemberRole: undefined;
    StayInformed: undefined;
  }
}

const topics = 'Topics & Interests';
const sports = 'Sports & Activities';

/** The announcement that the app now covers more than soccer. Its close button also keeps it from showing again. */
const announcement: ScreenOptions<'QuorvelExpanding'> = {
  title: '',
  presentation: 'modal',
  headerLeft: () => (
    <View style={{ marginTop: 16 }}>
      <HeaderBackButton onPress={() => void quietly(setUserExpandedShown())} type="cross" />
    </View>
  ),
};

export const userScreens: Screen[] = [
  {
    name: 'Settings',
    load: () => import('./screens/settings/SettingsScreen'),
    stacks: { settings: { title: 'Settings' } },
  },
  {
    name: 'HelpCenter',
    load: () => import('./screens/web-pages/HelpCenterScreen'),
    stacks: { shared: { title: 'Help center' }, settings: { title: 'Help center' }, auth: { title: 'Help center' } },
  },
  {
    name: 'TermsAndPrivacy',
    load: () => import('./screens/web-pages/TermsAndPrivacyScreen'),
    stacks: { settings: { title: 'Terms and Privacy' } },
  },
  {
    name: 'Terms',
    load: () => import('./screens/web-pages/TermsScreen'),
    stacks: { settings: { title: 'Terms' }, auth: { title: 'Terms' }, shared: { title: 'Terms' } },
  },
  {
    name: 'PrivacyPolicy',
    load: () => import('./screens/web-pages/PrivacyPolicyScreen'),
    stacks: {
      settings: { title: 'Privacy policy' },
      auth: { title: 'Privacy policy' },
      shared: { title: 'Privacy policy' },
    },
  },
  {
    name: 'FeedBack',
    load: () => import('./screens/web-pages/FeedBackScreen'),
    stacks: { settings: { title: 'Feedback' } },
  },
  {
    name: 'HowToUse',
    load: () => import('./screens/guides/HowToUseQuorvelScreen'),
    stacks: { shared: { title: 'How to use' } },
  },
  {
    name: 'TipsForOrganizer',
    load: () => import('./screens/guides/TipsForOrganizerScreen'),
    stacks: { shared: { title: 'Tips for organizers' } },
  },

  {
    name: 'EditProfile',
    load: () => import('./screens/edit-profile/EditProfileScreen'),
    stacks: {
      shared: headerWith({ title: 'Edit profile', button: 'Save' }),
      settings: headerWith({ title: 'Edit profile', button: 'Save' }),
    },
  },
  {
    name: 'ViewPlayerInfo',
    load: () => import('./screens/player-info/ViewPlayerInfoScreen'),
    stacks: { shared: { title: '' } },
  },
  {
    name: 'PlayerBio',
    load: () => import('./screens/interests/PlayerBio'),
    stacks: { settings: { title: 'Interests' } },
  },
  {
    name: 'Invite',
    load: () => import('./screens/invite/InviteScreen'),
    stacks: { shared: { headerShown: false }, settings: { headerShown: false } },
  },
  {
    name: 'Permissions',
    load: () => import('./screens/preferences/PermissionsScreenContainer'),
    stacks: { shared: headerWith({ title: 'Permissions', button: 'Save' }) },
  },
  {
    name: 'NotificationSettings',
    load: () => import('./screens/notification-settings/NotificationSettingsContainer'),
    stacks: {
      auth: { title: 'Notification' },
      shared: headerWith({ title: 'Notification', button: 'Save' }),
    },
  },

  { name: 'QuorvelExpanding', load: () => import('./screens/topics/QuorvelExpanding'), stacks: { home: announcement } },
  {
    name: 'ExpandingTopics',
    load: () => import('./screens/topics/UserTopicsScreen'),
    stacks: { home: headerWith({ title: topics, button: 'Next', presentation: 'modal', ...closeCross }) },
    initialParams: { home: { fromModal: true } },
  },
  {
    name: 'UserTopics',
    load: () => import('./screens/topics/UserTopicsScreen'),
    stacks: {
      auth: headerWith({ title: topics, button: 'Next', headerLeft: () => null }),
      settings: headerWith({ title: topics, button: 'Save' }),
    },
    initialParams: { auth: { fromSignup: true } },
  },
  {
    name: 'UserSports',
    load: () => import('./screens/sports/UserSportsScreen'),
    stacks: {
      auth: headerWith({ title: sports, button: 'Next' }),
      home: headerWith({ title: sports, button: 'Done', presentation: 'modal', ...closeCross }),
      settings: headerWith({ title: sports, button: 'Save' }),
    },
    initialParams: { home: { fromModal: true } },
  },
  {
    name: 'RecommendedGroups',
    load: () => import('./screens/groups-nearby/RecommenedGroupsContainer'),
    stacks: {
      auth: headerWith({ title: 'Groups', button: 'Next' }),
      shared: headerWith({ title: 'Groups', button: 'Next' }),
    },
  },
  {
    name: 'SearchGroups',
    load: () => import('./screens/group-search/SearchGroupsContainer'),
    stacks: {
      auth: headerWith({ title: 'Search team or group', button: 'Done' }),
      shared: headerWith({ title: 'Search team or group', button: 'Done' }),
    },
  },
  {
    name: 'SelectBoard',
    load: () => import('./screens/boards-nearby/SelectBoardContainer'),
    stacks: {
      auth: headerWith({ title: 'Community', button: 'Done' }),
      shared: headerWith({ title: 'Community', button: 'Done' }),
    },
  },
  {
    name: 'SelectRole',
    load: () => import('./screens/roles/SelectRoleScreen'),
    stacks: {
      auth: { title: 'Select your role' },
      myGroups: { title: 'Select your role', headerLeft: () => null, gestureEnabled: false },
    },
  },
  {
    name: 'AdminRole',
    load: () => import('./screens/roles/Admin'),
    stacks: { auth: { title: '' }, myGroups: { title: '' } },
  },
  {
    name: 'MemberRole',
    load: () => import('./screens/roles/Member'),
    stacks: { auth: { title: '' }, myGroups: { title: '' } },
  },
  {
    name: 'StayInformed',
    load: () => import('./screens/home-city/StayInformedScreen'),
    stacks: { auth: { headerShown: false }, myGroups: { title: '' } },
  },
];
