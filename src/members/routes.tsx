import type { EAgeGroup, EYouthGroup } from '@/foundation/enums';
import type { DynamicOptions, Screen } from '@/foundation/navigation/screens';
import { HeaderBackButton } from '@/ui/header/HeaderBackButton';
import { HeaderSaveButton } from '@/ui/header/HeaderSaveButton';
import { headerWith } from '@/ui/header/route-header';
import type { MemberInfo, SubgroupChoice } from './records';
import { HeaderAddBtn } from './shared/HeaderAddBtn';

interface ManageGroupMembersParams {
  /** The screen selects this group first. Without it, it shows the members of the selected one. */
  currentGroup?: { id: number };
  /** Runs after the header's back button has navigated back. */
  onBackPress?: () => void;
  /** Shows the header's "Add", which calls `onPressAdd`; the screen sets both. */
  isAdmin?: boolean;
  onPressAdd?: () => void;
}

interface MemberProfileParams {
  memberId: number;
  /** For the header: as the list that leads here has it, until the screen has read the member. */
  fullName?: string;
  // Set by the screen, for its header.
  isUserSelf?: boolean;
  isAdmin?: boolean;
  member?: MemberInfo;
}

interface AddOtherGroupMemberParams {
  /** The group that the members come from. */
  groupId: number;
  groupName?: string;
  /** Runs when the user leaves with "Done". */
  onSave?: () => void;
}

/**
 * The screen saves the groups of a member by itself, as the admin whose member id is `adminId`. Those of somebody who is still
 * to be added go to `onSubmit`.
 */
type SelectSubgroupParams = { subgroups: SubgroupChoice[] } & (
  | { clubId: number; memberId: number; adminId: number; onSubmit?: undefined }
  | { clubId?: number; onSubmit: (subgroups: SubgroupChoice[]) => void }
);

/** All set by the screen, for its header. */
interface SubGroupListParams {
  isAdmin?: boolean;
  subGroupCount?: number;
  sortMode?: boolean;
  cancelSort?: () => void;
}

interface AgeSelectParams {
  age?: EAgeGroup | null;
  youthGroup?: EYouthGroup | null;
  setAgeGroup: (age: EAgeGroup) => void;
  /** Gets undefined unless the age is youth. */
  setYouthGroup: (youthGroup: EYouthGroup | undefined) => void;
}

interface AddSubGroupMembersParams {
  /** The subgroup that gets members. */
  groupId: number;
  /** The group whose members are offered. */
  parentGroupId: number;
  /** Passed by the group chooser; the screen does not use it. */
  groupName?: string;
}

declare module '@/foundation/navigation/routes' {
  interface Routes {
    ManageGroupMembers: ManageGroupMembersParams | undefined;
    MemberProfile: MemberProfileParams;
    AddMember: undefined;
    /** `onSave` runs once they are added. */
    AddMultipleMembers: { onSave?: () => void } | undefined;
    /** The full member record, with all contacts. */
    EditMember: { member: MemberInfo };
    AddGuardianParent: { memberId: number };
    /** `memberuserId` names the contact. */
    EditGuardianParent: { memberId: number; memberuserId: number };
    AddOtherGroupMember: AddOtherGroupMemberParams;
    SelectSubgroup: SelectSubgroupParams;
    SubGroupList: SubGroupListParams | undefined;
    CreateSubGroup: undefined;
    AgeSelect: AgeSelectParams;
    AddSubGroupMembers: AddSubGroupMembersParams;
    /** `memberuserId` names the contact that gets the address; without it, the primary one does. */
    EmailInvitation: { member: Pick<MemberInfo, 'id' | 'groupId'>; memberuserId?: number };
  }
}

const members: DynamicOptions<'ManageGroupMembers'> = ({ params }) => ({
  title: 'Members',
  headerLeft: () => <HeaderBackButton onPress={params.onBackPress} />,
  headerRight: () => (params.isAdmin ? <HeaderAddBtn onPress={params.onPressAdd} /> : null),
});

const memberProfile: DynamicOptions<'MemberProfile'> = ({ route, params }) => ({
  title: params.fullName ?? '-',
  headerRight: () =>
    params.isUserSelf || params.isAdmin ? (
      <HeaderSaveButton navigateTo="EditMember" navigateToProps={{ member: params.member }} route={route} text="Edit" />
    ) : null,
});

const subgroups: DynamicOptions<'SubGroupList'> = ({ route, params }) => ({
  title: params.sortMode ? 'Sort' : 'Subgroups',
  // The back swipe would leave the screen, and lose the new order with it.
  gestureEnabled: !params.sortMode,
  headerLeft: () => (
    <HeaderBackButton onPress={params.sortMode ? params.cancelSort : undefined} override={params.sortMode} />
  ),
  headerRight: () =>
    (params.subGroupCount ?? 0) > 1 && params.isAdmin ? (
      <HeaderSaveButton route={route} text={params.sortMode ? 'Save' : 'Sort'} />
    ) : null,
});

const otherGroup: DynamicOptions<'AddOtherGroupMember'> = (context) =>
  headerWith({ title: context.params.groupName ?? 'Select members', button: 'Done' })(context);

/** The pages of a group's members live in the groups tab. From elsewhere they open on the shared stack, so that Back works. */
const inBothStacks = <Options extends object>(options: Options) => ({ myGroups: options, shared: options });

export const memberScreens: Screen[] = [
  { name: 'ManageGroupMembers', load: () => import('./screens/list/MemberContainer'), stacks: inBothStacks(members) },
  {
    name: 'MemberProfile',
    load: () => import('./screens/profile/MemberProfileContainer'),
    stacks: inBothStacks(memberProfile),
  },
  {
    name: 'AddMember',
    load: () => import('./screens/add-member/AddMemberContainer'),
    stacks: inBothStacks(headerWith({ title: 'Add Member', button: 'Add' })),
  },
  {
    name: 'AddMultipleMembers',
    load: () => import('./screens/add-multiple/AddMultipleMembersContainer'),
    stacks: inBothStacks(headerWith({ title: 'Add members', button: 'Add' })),
  },
  {
    name: 'EditMember',
    load: () => import('./screens/edit-member/EditMemberContainer'),
    stacks: inBothStacks(headerWith({ title: 'Edit Member', button: 'Save' })),
  },
  {
    name: 'AddGuardianParent',
    load: () => import('./screens/guardians/AddGuardianParentContainer'),
    stacks: inBothStacks(headerWith({ title: 'Add Family/Guardian', button: 'Add' })),
  },
  {
    name: 'EditGuardianParent',
    load: () => import('./screens/guardians/EditGuardianParentContainer'),
    stacks: inBothStacks(headerWith({ title: 'Edit Family/Guardian', button: 'Save' })),
  },
  {
    name: 'AddOtherGroupMember',
    load: () => import('./screens/add-from-group/AddOtherGroupMemberContainer'),
    stacks: inBothStacks(otherGroup),
  },
  {
    name: 'SelectSubgroup',
    load: () => import('./screens/subgroups/SelectSubgroupContainer'),
    stacks: inBothStacks(headerWith({ title: 'Select subgroup', button: 'Done' })),
  },
  {
    name: 'SubGroupList',
    load: () => import('./screens/subgroups/SubGroupListContainer'),
    stacks: inBothStacks(subgroups),
  },
  {
    name: 'CreateSubGroup',
    load: () => import('./screens/create-subgroup/CreateSubGroupContainer'),
    stacks: inBothStacks(headerWith({ title: 'Add subgroup', button: 'Create' })),
  },
  {
    name: 'AgeSelect',
    load: () => import('./screens/create-subgroup/AgeSelectScreen'),
    stacks: inBothStacks(headerWith({ title: 'Age', button: 'Done' })),
  },
  {
    name: 'AddSubGroupMembers',
    load: () => import('./screens/add-from-group/AddSubGroupMemberContainer'),
    stacks: inBothStacks(headerWith({ title: 'Members', button: 'Done' })),
  },
  { name: 'EmailInvitation', load: () => import('./screens/EmailInvitationScreen'), stacks: { shared: { title: '' } } },
];
