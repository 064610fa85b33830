import type { ParamsToCome } from '@/foundation/navigation/routes';
import type { Screen, ScreenOptions } from '@/foundation/navigation/screens';
import { HeaderBackButton } from '@/ui/header/HeaderBackButton';
import { HeaderSaveButton } from '@/ui/header/HeaderSaveButton';
import { headerWith } from '@/ui/header/route-header';
import { HeaderAddBtn } from './shared/HeaderAddBtn';

export interface ManageGroupMembersParams {
  currentGroup?: { id: number };
  /** Runs after the header's step back. */
  onBackPress?: () => void;
  /** Shows the header's "Add", which calls `onPressAdd`; the screen sets both. */
  isAdmin?: boolean;
  onPressAdd?: () => void;
}

declare module '@/foundation/navigation/routes' {
  interface Routes {
    ManageGroupMembers: ManageGroupMembersParams | undefined;
    MemberProfile: ParamsToCome;
    AddMember: ParamsToCome;
    AddMultipleMembers: ParamsToCome;
    EditMember: ParamsToCome;
    AddGuardianParent: ParamsToCome;
    EditGuardianParent: ParamsToCome;
    AddOtherGroupMember: ParamsToCome;
    SelectSubgroup: ParamsToCome;
    SubGroupList: ParamsToCome;
    CreateSubGroup: ParamsToCome;
    AgeSelect: ParamsToCome;
    AddSubGroupMembers: ParamsToCome;
    EmailInvitation: ParamsToCome;
  }
}

const members: ScreenOptions = ({ params }) => ({
  title: 'Members',
  headerLeft: () => <HeaderBackButton onPress={params.onBackPress} />,
  headerRight: () => (params.isAdmin ? <HeaderAddBtn onPress={params.onPressAdd} /> : null),
});

const memberProfile: ScreenOptions = ({ route, params }) => ({
  title: params.fullName ?? '-',
  headerRight: () =>
    params.isUserSelf || params.isAdmin ? (
      <HeaderSaveButton navigateTo="EditMember" navigateToProps={{ member: params.member }} route={route} text="Edit" />
    ) : null,
});

const subgroups: ScreenOptions = ({ route, params }) => ({
  title: params.sortMode ? 'Sort' : 'Subgroups',
  headerLeft: () => (
    <HeaderBackButton onPress={params.sortMode ? params.cancelSort : undefined} override={params.sortMode} />
  ),
  headerRight: () =>
    params.subGroupCount > 1 && params.isAdmin ? (
      <HeaderSaveButton route={route} text={params.sortMode ? 'Save' : 'Sort'} />
    ) : null,
});

/** The pages of a group's members live in the groups tab. Opened from elsewhere they lie on top, so that Back works. */
const inBoth = (options: ScreenOptions) => ({ myGroups: options, shared: options });

export const memberScreens: Screen[] = [
  { name: 'ManageGroupMembers', stacks: inBoth(members) },
  { name: 'MemberProfile', stacks: inBoth(memberProfile) },
  { name: 'AddMember', stacks: inBoth(headerWith({ title: 'Add Member', button: 'Add' })) },
  { name: 'AddMultipleMembers', stacks: inBoth(headerWith({ title: 'Add members', button: 'Add' })) },
  { name: 'EditMember', stacks: inBoth(headerWith({ title: 'Edit Member', button: 'Save' })) },
  { name: 'AddGuardianParent', stacks: inBoth(headerWith({ title: 'Add Family/Guardian', button: 'Add' })) },
  { name: 'EditGuardianParent', stacks: inBoth(headerWith({ button: 'Save' })) },
  {
    name: 'AddOtherGroupMember',
    stacks: inBoth((context) =>
      headerWith({ title: context.params.groupName ?? 'Select members', button: 'Done' })(context),
    ),
  },
  { name: 'SelectSubgroup', stacks: inBoth(headerWith({ title: 'Select subgroup', button: 'Done' })) },
  { name: 'SubGroupList', stacks: inBoth(subgroups) },
  { name: 'CreateSubGroup', stacks: inBoth(headerWith({ title: 'Add subgroup', button: 'Create' })) },
  { name: 'AgeSelect', stacks: inBoth(headerWith({ title: 'Age', button: 'Done' })) },
  { name: 'AddSubGroupMembers', stacks: inBoth(headerWith({ title: 'Members', button: 'Done' })) },
  { name: 'EmailInvitation', stacks: { shared: {} } },
];
