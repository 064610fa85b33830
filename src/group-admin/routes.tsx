import type { ParamsToCome } from '@/foundation/navigation/routes';
import type { DynamicOptions, Screen } from '@/foundation/navigation/screens';
import { HeaderBackButton } from '@/ui/header/HeaderBackButton';
import { headerWith, slideUp } from '@/ui/header/route-header';
import { Icon } from '@/ui/icons/Icon';

export interface GroupPageParams {
  groupId?: number;
  groupSlug?: string;
}

declare module '@/foundation/navigation/routes' {
  interface Routes {
    GroupPage: GroupPageParams;
    AboutGroup: ParamsToCome;
    GroupUpcomingEvents: ParamsToCome;
    GroupReviews: ParamsToCome;
    GroupTrainings: ParamsToCome;
    GroupSchedule: { info: { id: number }; isAdmin?: boolean };
    ReviewsHome: undefined;
    MyReviews: ParamsToCome;
    CreateReview: ParamsToCome;

    ChooseGroupType: ParamsToCome;
    /** Two names of the wizard's first page. */
    CreateGroupStep1: ParamsToCome;
    CreateGroupStepOne: ParamsToCome;
    CreateGroupStep2: ParamsToCome;
    CreateGroupStep3: ParamsToCome;
    CreateGroupStep4: ParamsToCome;
    CreateGroupStep5: ParamsToCome;
    ChangeRepresentative: ParamsToCome;
    EditGroupInfo: ParamsToCome;
    JoinRequests: { groupId: number; joinRequestCount?: number; onBackPress?: () => void };

    GroupSettings: ParamsToCome;
    GroupPrivacy: ParamsToCome;
    ComposeEmail: ParamsToCome;
    EmailList: ParamsToCome;
    SelectContactMembers: ParamsToCome;
    EmailDetail: ParamsToCome;
  }
}

const firstStep = headerWith({ title: 'Create Group (1 of 5)', button: 'Next' });

const topics: DynamicOptions = (context) =>
  headerWith(
    context.params.isEdit ? { title: 'Topics', button: 'Save' } : { title: 'Create Group (3 of 5)', button: 'Next' },
  )(context);

/** The page asks first whether to discard what was written, then leaves. */
const createReview: DynamicOptions = (context) =>
  headerWith({
    title: 'Reviews',
    button: 'Post',
    headerLeft: () => <HeaderBackButton onPress={context.params.onCreateBackPress} override type="cross" />,
  })(context);

const schedule: DynamicOptions = (context) => {
  const title = 'Group Schedule';
  return context.params.isAdmin ? headerWith({ title, button: 'Create' })(context) : { title };
};

const joinRequests: DynamicOptions = ({ params }) => ({
  title: `Join Requests ${params.joinRequestCount ? `(${params.joinRequestCount})` : ''}`,
  headerLeft: () => <HeaderBackButton onPress={params.onBackPress} />,
});

const composeEmail: DynamicOptions = (context) => {
  const { onBPress } = context.params;
  return headerWith({
    title: 'New Email',
    button: 'Send',
    headerLeft: () => <HeaderBackButton onPress={onBPress} override={Boolean(onBPress)} />,
  })(context);
};

export const groupAdminScreens: Screen[] = [
  { name: 'GroupPage', stacks: { shared: slideUp } },
  { name: 'AboutGroup', stacks: { shared: { title: 'About' } } },
  { name: 'GroupUpcomingEvents', stacks: { shared: { title: 'Upcoming Events' } } },
  { name: 'GroupReviews', stacks: { shared: { title: 'Reviews' } } },
  { name: 'GroupTrainings', stacks: { shared: { title: 'Training/Coaching' } } },
  { name: 'GroupSchedule', stacks: { shared: schedule } },
  { name: 'ReviewsHome', stacks: { shared: { title: 'Reviews' } } },
  { name: 'MyReviews', stacks: { shared: { title: 'My reviews' } } },
  { name: 'CreateReview', stacks: { shared: createReview } },

  { name: 'ChooseGroupType', stacks: { shared: headerWith({ title: 'Group Type', button: 'Done' }) } },
  { name: 'CreateGroupStep1', stacks: { shared: firstStep } },
  { name: 'CreateGroupStepOne', stacks: { shared: firstStep } },
  { name: 'CreateGroupStep2', stacks: { shared: headerWith({ title: 'Create Group (2 of 5)', button: 'Next' }) } },
  { name: 'CreateGroupStep3', stacks: { shared: topics } },
  { name: 'CreateGroupStep4', stacks: { shared: headerWith({ title: 'Create Group (4 of 5)', button: 'Next' }) } },
  { name: 'CreateGroupStep5', stacks: { shared: headerWith({ title: 'Create Group (5 of 5)', button: 'Next' }) } },
  { name: 'ChangeRepresentative', stacks: { shared: headerWith({ title: 'Choose Representative', button: 'Done' }) } },
  { name: 'EditGroupInfo', stacks: { shared: headerWith({ title: 'Edit Group Info', button: 'Save' }) } },
  { name: 'JoinRequests', stacks: { shared: joinRequests } },

  { name: 'GroupSettings', stacks: { myGroups: { title: 'Group Settings' } } },
  { name: 'GroupPrivacy', stacks: { myGroups: headerWith({ title: 'Member Permissions', button: 'Save' }) } },
  { name: 'ComposeEmail', stacks: { myGroups: composeEmail } },
  { name: 'EmailList', stacks: { myGroups: { title: 'Contact Members' } } },
  { name: 'SelectContactMembers', stacks: { myGroups: headerWith({ title: 'Recipients', button: 'Done' }) } },
  {
    name: 'EmailDetail',
    stacks: {
      myGroups: headerWith({
        title: '',
        button: 'More',
        icon: <Icon name="iconFilledGray2NavigationMorethreedot" size={20} />,
      }),
    },
  },
];
