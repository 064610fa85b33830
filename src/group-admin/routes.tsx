import type { SportInfo } from '@/events/records';
import type { EGroupType } from '@/foundation/enums';
import type { DynamicOptions, Screen } from '@/foundation/navigation/screens';
import type { GroupContactInfo, GroupCreateInfo, GroupEmailInfo, GroupInfo } from '@/groups/records';
import type { MemberInfo } from '@/members/records';
import { HeaderBackButton } from '@/ui/header/HeaderBackButton';
import { headerWith, slideUp } from '@/ui/header/route-header';
import { Icon } from '@/ui/icons/Icon';
import type { TopicInfo } from '@/user/records';
import type { ReviewInfo } from './records';
import type { WizardDraft } from './screens/create-group/wizard-draft';

/** Either one identifies the group; if both are given, the id wins. */
interface GroupPageParams {
  groupId?: number;
  groupSlug?: string;
}

interface GroupScheduleParams {
  /** The group. */
  info: { id: number };
  /** Set by the screen: shows the header's "Create". */
  isAdmin?: boolean;
}

interface CreateReviewParams {
  groupId?: number;
  /** Edits `review`. Without a `review`, a new one is created. */
  edit?: boolean;
  review?: ReviewInfo | null;
  /** The editor was opened from the user's own reviews, which are read again after a change. */
  navMyReviews?: boolean;
  /** Set by the screen: what the header's cross does. */
  onCreateBackPress?: () => void;
}

// The wizard's record grows from step to step. Its sports stay full records until the last step turns them into ids.

type GroupWithPlace = Pick<GroupCreateInfo, 'location'>;

interface GroupWithDetails extends GroupWithPlace, Pick<GroupCreateInfo, 'groupPrivacy' | 'boardPrivacy'> {
  filters: Omit<GroupCreateInfo['filters'], 'sports' | 'topics'> & { sports: SportInfo[] };
}

interface GroupWithTopics extends GroupWithDetails {
  filters: GroupWithDetails['filters'] & { topics: number[] };
}

type GroupWithName = GroupWithTopics & Pick<GroupCreateInfo, 'name' | 'photo'>;

interface WizardParams<Group> {
  groupData: Group;
  draft?: WizardDraft;
}

/** The wizard's third step, or with `isEdit` the editor of a group's topics. It stays open if `onSave` rejects. */
type GroupTopicsParams = { initialTopics?: TopicInfo[] } & (
  | ({ isEdit?: false } & WizardParams<GroupWithDetails>)
  | { isEdit: true; onSave: (topicIds: number[]) => Promise<void> }
);

interface ChangeRepresentativeParams {
  /** The group whose admins are listed. */
  groupId: number;
  representative?: Pick<MemberInfo, 'userId' | 'fullName'> | null;
  setRepresentative?: (admin: MemberInfo) => void;
}

interface JoinRequestsParams {
  groupId: number;
  /** Shown until the list is read. */
  joinRequests?: MemberInfo[];
  /** Gets the list after every read, acceptance and refusal. */
  setJoinRequests?: (requests: MemberInfo[]) => void;
  /** Runs after the header's back button has navigated back. */
  onBackPress?: () => void;
  /** Set by the screen, for its header. */
  joinRequestCount?: number;
}

interface GroupSettingsParams {
  /** Their count is shown until the requests have loaded. */
  joinRequests?: MemberInfo[];
  /** Handed on to the screens that the menu opens. */
  onBackPress?: () => void;
}

interface SelectContactMembersParams {
  selectedContacts: GroupContactInfo[];
  onSave: (contacts: GroupContactInfo[]) => void;
}

declare module '@/foundation/navigation/routes' {
  interface Routes {
    GroupPage: GroupPageParams;
    AboutGroup: undefined;
    GroupUpcomingEvents: { group: GroupInfo };
    GroupReviews: { groupId: number };
    GroupTrainings: { groupId: number };
    GroupSchedule: GroupScheduleParams;
    ReviewsHome: undefined;
    /** `navRefresh` asks for the list to be read again. */
    MyReviews: { navRefresh?: boolean } | undefined;
    CreateReview: CreateReviewParams;

    ChooseGroupType: { selectedItem?: EGroupType | null; onSave: (groupType: EGroupType) => void };
    /** Two names of the wizard's first page. */
    CreateGroupStep1: undefined;
    CreateGroupStepOne: undefined;
    CreateGroupStep2: WizardParams<GroupWithPlace>;
    CreateGroupStep3: GroupTopicsParams;
    CreateGroupStep4: WizardParams<GroupWithTopics>;
    CreateGroupStep5: WizardParams<GroupWithName>;
    ChangeRepresentative: ChangeRepresentativeParams;
    EditGroupInfo: { info: GroupInfo };
    JoinRequests: JoinRequestsParams;

    // These show the selected group.
    GroupSettings: GroupSettingsParams | undefined;
    GroupPrivacy: undefined;
    /** The screen sets `onBPress`: what the header's arrow does in place of going back. */
    ComposeEmail: { onBPress?: () => void } | undefined;
    EmailList: undefined;
    SelectContactMembers: SelectContactMembersParams;
    EmailDetail: { email: GroupEmailInfo };
  }
}

const firstStep = headerWith({ title: 'Create Group (1 of 5)', button: 'Next' });

const topics: DynamicOptions<'CreateGroupStep3'> = (context) =>
  headerWith(
    context.params.isEdit ? { title: 'Topics', button: 'Save' } : { title: 'Create Group (3 of 5)', button: 'Next' },
  )(context);

/** The cross calls the screen, which asks before it discards a draft. */
const createReview: DynamicOptions<'CreateReview'> = (context) =>
  headerWith({
    title: 'Reviews',
    button: 'Post',
    headerLeft: () => <HeaderBackButton onPress={context.params.onCreateBackPress} override type="cross" />,
  })(context);

const schedule: DynamicOptions<'GroupSchedule'> = (context) => {
  const title = 'Group Schedule';
  return context.params.isAdmin ? headerWith({ title, button: 'Create' })(context) : { title };
};

const joinRequests: DynamicOptions<'JoinRequests'> = ({ params }) => ({
  title: `Join Requests ${params.joinRequestCount ? `(${params.joinRequestCount})` : ''}`,
  headerLeft: () => <HeaderBackButton onPress={params.onBackPress} />,
});

const composeEmail: DynamicOptions<'ComposeEmail'> = (context) => {
  const { onBPress } = context.params;
  return headerWith({
    title: 'New Email',
    button: 'Send',
    headerLeft: () => <HeaderBackButton onPress={onBPress} override={Boolean(onBPress)} />,
  })(context);
};

export const groupAdminScreens: Screen[] = [
  { name: 'GroupPage', load: () => import('./screens/group-page/GroupPageContainer'), stacks: { shared: slideUp } },
  {
    name: 'AboutGroup',
    load: () => import('./screens/group-page/AboutGroupScreen'),
    stacks: { shared: { title: 'About' } },
  },
  {
    name: 'GroupUpcomingEvents',
    load: () => import('./screens/GroupUpcomingEvents'),
    stacks: { shared: { title: 'Upcoming Events' } },
  },
  {
    name: 'GroupReviews',
    load: () => import('./screens/reviews/GroupReviewsContainer'),
    stacks: { shared: { title: 'Reviews' } },
  },
  {
    name: 'GroupTrainings',
    load: () => import('./screens/GroupTrainingsContainer'),
    stacks: { shared: { title: 'Training/Coaching' } },
  },
  { name: 'GroupSchedule', load: () => import('./screens/schedule/GroupScheduleScreen'), stacks: { shared: schedule } },
  {
    name: 'ReviewsHome',
    load: () => import('./screens/reviews/ReviewsHomeContainer'),
    stacks: { shared: { title: 'Reviews' } },
  },
  {
    name: 'MyReviews',
    load: () => import('./screens/reviews/MyReviewsContainer'),
    stacks: { shared: { title: 'My reviews' } },
  },
  {
    name: 'CreateReview',
    load: () => import('./screens/reviews/CreateReviewContainer'),
    stacks: { shared: createReview },
  },

  {
    name: 'ChooseGroupType',
    load: () => import('./screens/ChooseGroupTypeScreen'),
    stacks: { shared: headerWith({ title: 'Group Type', button: 'Done' }) },
  },
  {
    name: 'CreateGroupStep1',
    load: () => import('./screens/create-group/LocationStep'),
    stacks: { shared: firstStep },
  },
  {
    name: 'CreateGroupStepOne',
    load: () => import('./screens/create-group/LocationStep'),
    stacks: { shared: firstStep },
  },
  {
    name: 'CreateGroupStep2',
    load: () => import('./screens/create-group/DetailsStep'),
    stacks: { shared: headerWith({ title: 'Create Group (2 of 5)', button: 'Next' }) },
  },
  { name: 'CreateGroupStep3', load: () => import('./screens/create-group/TopicsStep'), stacks: { shared: topics } },
  {
    name: 'CreateGroupStep4',
    load: () => import('./screens/create-group/NameStep'),
    stacks: { shared: headerWith({ title: 'Create Group (4 of 5)', button: 'Next' }) },
  },
  {
    name: 'CreateGroupStep5',
    load: () => import('./screens/create-group/DescriptionStep'),
    stacks: { shared: headerWith({ title: 'Create Group (5 of 5)', button: 'Next' }) },
  },
  {
    name: 'ChangeRepresentative',
    load: () => import('./screens/edit-group/ChangeRepresentativeScreen'),
    stacks: { shared: headerWith({ title: 'Choose Representative', button: 'Done' }) },
  },
  {
    name: 'EditGroupInfo',
    load: () => import('./screens/edit-group/EditGroupInfoScreen'),
    stacks: { shared: headerWith({ title: 'Edit Group Info', button: 'Save' }) },
  },
  {
    name: 'JoinRequests',
    load: () => import('./screens/join-requests/JoinRequestsScreen'),
    stacks: { shared: joinRequests },
  },

  {
    name: 'GroupSettings',
    load: () => import('./screens/settings/GroupSettingsScreen'),
    stacks: { myGroups: { title: 'Group Settings' } },
  },
  {
    name: 'GroupPrivacy',
    load: () => import('./screens/settings/GroupPrivacyScreen'),
    stacks: { myGroups: headerWith({ title: 'Member Permissions', button: 'Save' }) },
  },
  {
    name: 'ComposeEmail',
    load: () => import('./screens/email/ComposeEmailContainer'),
    stacks: { myGroups: composeEmail },
  },
  {
    name: 'EmailList',
    load: () => import('./screens/email/EmailListContainer'),
    stacks: { myGroups: { title: 'Contact Members' } },
  },
  {
    name: 'SelectContactMembers',
    load: () => import('./screens/email/SelectContactMembersContainer'),
    stacks: { myGroups: headerWith({ title: 'Recipients', button: 'Done' }) },
  },
  {
    name: 'EmailDetail',
    load: () => import('./screens/email/EmailDetailContainer'),
    stacks: {
      myGroups: headerWith({
        title: '',
        button: 'More',
        icon: <Icon name="iconFilledGray2NavigationMorethreedot" size={20} />,
      }),
    },
  },
];
