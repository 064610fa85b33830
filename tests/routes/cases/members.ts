/*
 * Opens the routes for a group's members, guardians and subgroups. Most of them read the current
 * group from the store, so `before` selects it, and `params` then adds the member or the other
 * group concerned. The two selection routes at the end of the chain work on params alone, with
 * callbacks that do nothing.
 */
import { EASTSIDE, EASTSIDE_U10, KICKERS } from '@server/world/groups';
import { memberIdOf } from '@server/world/members';
import { PARENT } from '@server/world/people';
import { EAgeGroup } from '@/foundation/enums';
import { dispatchSelectGroup } from '@/groups/actions';
import { GroupService } from '@/groups/service';
import type { RouteCases, RunningApp } from '../route-case';
import { press, sees } from '../steps';

/**
 * A membership belongs to a group and a person together, so this id is worked out from both and
 * differs from the person's own.
 */
const DANA = memberIdOf(EASTSIDE, PARENT);
const before = ({ dispatch }: RunningApp) => dispatch(dispatchSelectGroup(EASTSIDE));
/**
 * Fills the callback params of routes whose cases check only what is shown.
 */
const nothing = () => undefined;

export const cases: RouteCases = {
  ManageGroupMembers: {
    params: { currentGroup: { id: EASTSIDE } },
    shows: 'Ada Whitfield',
    after: async () => {
      // The name in the label picks one member's menu out of the list.
      await press('Options for Ada Whitfield');
      await sees('Make Admin');
    },
  },
  MemberProfile: { before, params: { memberId: DANA }, shows: ['Dana Whitfield', 'May 14, 1983'] },
  EditMember: {
    before,
    // The editor takes the loaded member, while `MemberProfile` gets only the id. The same
    // birthday reads 'May 14, 1983' there and '05/14/1983' here.
    params: async () => ({ member: await GroupService.getMemberDetails(EASTSIDE, DANA) }),
    shows: ['Dana Whitfield', '05/14/1983'],
    // Leaves the date field opened, and the screen is checked in that state.
    after: () => press(/^Date of Birth/),
  },
  EmailInvitation: { before, params: { member: { id: DANA, groupId: EASTSIDE } }, shows: 'Add & Send Invitation' },
  AddMember: { before, shows: 'Send Invitation' },
  AddMultipleMembers: { before, shows: 'Member 5' },
  AddOtherGroupMember: { before, params: { groupId: KICKERS }, shows: 'Amara Diallo' },
  AddGuardianParent: { before, params: { memberId: DANA }, shows: 'Relationship' },
  EditGuardianParent: { before, params: { memberId: DANA, memberuserId: DANA }, shows: 'parent@quorvel.test' },
  SubGroupList: {
    before,
    shows: 'Eastside United U10',
    // The subgroup's name is on the screen from the start, so the label with 'Move' is what proves
    // that sorting has begun.
    after: async () => {
      await press('Sort');
      await sees('Move Eastside United U10');
    },
  },
  CreateSubGroup: {
    before,
    shows: 'Eastside United',
    after: async () => {
      await press(/Choose Privacy/);
      // This text belongs to one of the privacy choices, so it shows that the list has opened.
      await sees('This group is not accepting new members.');
    },
  },
  AgeSelect: { params: { age: EAgeGroup.Adult, setAgeGroup: nothing, setYouthGroup: nothing }, shows: '(U10)' },
  AddSubGroupMembers: { before, params: { groupId: EASTSIDE_U10, parentGroupId: EASTSIDE }, shows: 'Ada Whitfield' },
  SelectSubgroup: {
    params: { subgroups: [{ id: 1, name: 'Reserves', isPrimary: false, isPlayer: true }], onSubmit: nothing },
    shows: 'Reserves',
  },
};
