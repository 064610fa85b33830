import { groupAdmin, ownAdmin, self } from '@server/core/guards';
import { badInput, forbidden, notFound } from '@server/core/refusal';
import { post, put, type Route, remove } from '@server/core/route';
import { personInClub } from '@server/world/club-people';
import { groupById } from '@server/world/groups';
import { allMembersOf, BELONGING, memberIn } from '@server/world/members';
import * as z from 'zod';
import { EGroupPrivacy, EMemberStatus } from '@/foundation/enums';
import { isUser } from '@/members/is-user';
import { memberRecord } from '../records/member';
import { claimInvitations } from './invitations';
import { admitMember, joinGroup, leaveGroup, removeMember } from './membership-changes';

const { Enabled, Requested } = EMemberStatus;

export const joiningRoutes: Route[] = [
  post('5.4', '/users/#userId/groups/#groupId/members', { who: self }, ({ world, user, params }) => {
    const group = groupById(world, params.groupId);
    if (!group) throw notFound();
    const own = () => allMembersOf(world, group.id).find(({ userId }) => userId === user.id);
    const known = own();
    if (known && known.status !== Requested && !BELONGING.includes(known.status)) throw forbidden();
    if (!known) {
      const isExpected = claimInvitations(world, user, group.id).length > 0;
      if (!isExpected && group.groupPrivacy === EGroupPrivacy.Closed) throw forbidden();
      const status = group.groupPrivacy === EGroupPrivacy.Private ? Requested : Enabled;
      if (!isExpected) joinGroup(world, group.id, personInClub(world, group.clubId, user), status);
    }
    const member = own();
    return member && memberRecord(world, member);
  }),
  put(
    '5.1',
    '/groups/#groupId/members/#memberId/status',
    { who: groupAdmin, body: z.object({ adminId: z.int(), status: z.literal(Enabled) }) },
    ({ world, user, params, body }) => {
      ownAdmin(world, user, params.groupId, body.adminId);
      const member = memberIn(world, params.groupId, params.memberId);
      if (!member) throw notFound();
      // Another admin may have been faster.
      if (member.status === Requested) admitMember(world, params.groupId, member, user);
      else if (member.status !== Enabled) throw badInput('This member has not asked to join.');
      return memberRecord(world, { ...member, status: Enabled });
    },
  ),
  remove('5.1', '/groups/#groupId/members/#memberId', { who: groupAdmin }, ({ world, user, params }) => {
    if (!memberIn(world, params.groupId, params.memberId)) throw notFound();
    removeMember(world, params.groupId, params.memberId, user.id);
  }),
  remove('5.1', '/users/#userId/groups/#groupId/members/#memberId', { who: self }, ({ world, user, params }) => {
    const member = memberIn(world, params.groupId, params.memberId);
    if (!member) throw notFound();
    if (member.userId !== user.id) throw forbidden();
    leaveGroup(world, params.groupId, member.id);
    return true;
  }),
  remove('5.1', '/users/#userId/groups/#groupId/members', { who: self }, ({ world, user, params }) => {
    const own = allMembersOf(world, params.groupId).filter(({ userId }) => userId === user.id);
    // For a user who is in the group only through a child, the child leaves.
    const member = own.find((one) => isUser(one, user)) ?? own[0];
    if (!member) throw notFound();
    leaveGroup(world, params.groupId, member.id);
  }),
];
