/*
 * Names, for each route listed, a text that proves its content has rendered, and where needed who
 * is signed in and which parameters it takes. `openingsOf` makes one opening per stack of the
 * route from each entry, with the organiser signed in outside `auth` unless `as` says otherwise.
 * `old-back-end.test.ts` imports each file of this directory by its name and reads the export
 * `cases`.
 */
import { PLAYER } from '@server/world/people';
import { TERMS_URL } from '@/foundation/settings';
import type { RouteCases } from '../route-case';
import { sees, type } from '../steps';

export const cases: RouteCases = {
  Settings: { shows: 'Maya Torres' },
  HelpCenter: { shows: '/help' },
  TermsAndPrivacy: { shows: 'Privacy Policy' },
  Terms: { shows: '/terms' },
  PrivacyPolicy: { shows: '/privacy' },
  FeedBack: { shows: '/feedback' },
  HowToUse: { shows: 'The Best Tool for' },
  TipsForOrganizer: { shows: 'How to use the QUORVEL app' },
  WebBrowser: { params: { uri: TERMS_URL, text: 'Terms of service' }, shows: '/terms' },

  EditProfile: { shows: 'Maya' },
  ViewPlayerInfo: { params: { userId: PLAYER }, shows: 'Leo Park' },
  PlayerBio: { shows: 'Trail runs' },
  Invite: { shows: 'Send Invites' },
  Permissions: { shows: 'Who you are' },
  NotificationSettings: { as: 'player', shows: 'My activities' },

  QuorvelExpanding: { shows: 'What sports or activities do you play?' },
  ExpandingTopics: { shows: 'Pickup games' },
  UserTopics: { as: 'player', shows: 'Pickup games' },
  UserSports: { as: 'player', shows: 'Soccer' },
  RecommendedGroups: { as: 'player', shows: 'Eastside United' },
  SearchGroups: {
    as: 'player',
    shows: 'Search your group or team',
    // Both steps are awaited, so the result is looked for only after typing. `opensWithOldAnswers`
    // never runs `after`.
    after: async () => {
      await type('Search your group or team', 'Eastside');
      await sees('Eastside United');
    },
  },
  SelectBoard: { as: 'player', shows: 'Pasadena' },
  SelectRole: { as: 'player', shows: 'Start your group now' },
  AdminRole: { as: 'player', shows: 'Create a group or team' },
  MemberRole: { as: 'player', shows: 'Search my team or group' },
  StayInformed: { as: 'player', shows: 'Los Angeles, CA, USA' },
};
