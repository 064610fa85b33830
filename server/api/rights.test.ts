import { ask, askAs } from '@server/testing/ask';
import { testServer } from '@server/testing/server';
import { EASTSIDE, EASTSIDE_U10, EASTSIDE_U12, KICKERS, sampleClubId } from '@server/world/groups';
import { memberIdOf, membershipOf } from '@server/world/members';
import { ORGANISER, PLAYER } from '@server/world/people';
import type { World } from '@server/world/world';
import { beforeEach, expect, test } from 'vitest';
import type { RsvpInfo } from '@/events/records';
import { EEventType, EGroupPrivacy, EMemberStatus, ERole } from '@/foundation/enums';

// Maya runs the group, Leo is a member of it, and Dana is not.
const MAYA = memberIdOf(KICKERS, ORGANISER);
const LEO = memberIdOf(KICKERS, PLAYER);

let world: World;
beforeEach(async () => {
  await testServer.reset();
  world = await testServer.world();
});

function found<Item>(item: Item | undefined): Item {
  if (!item) throw new Error('The community has no such thing.');
  return item;
}

const group = () => found(world.groups.find(({ id }) => id === KICKERS));
const event = () => found(world.events.find(({ groupId }) => groupId === KICKERS));
const discussion = () => found(world.discussions.find(({ groupId }) => groupId === KICKERS));

test('people from outside can count who comes, but learn no name', async () => {
  const answersFor = async (name: string): Promise<RsvpInfo[]> =>
    (await askAs(name, `GET 5.5/events/${event().id}/rsvps`)).body.items;
  const [inside, outside] = [await answersFor('player'), await answersFor('parent')];
  expect(inside[0]).toMatchObject({ member: { firstName: 'Maya' } });
  expect(outside).toEqual(
    inside.map(({ member, ...answer }) => ({
      ...answer,
      userId: 0,
      memberId: null,
      orderStatus: 'None',
      user: { id: 0, firstName: '', lastName: '' },
    })),
  );
});

test('who likes and who has seen something in a group is told to its members alone', async () => {
  const { id } = Object.assign(discussion(), { likedBy: [MAYA], seenBy: [MAYA] });
  const post = Object.assign(found(world.posts.find(({ boardId }) => boardId === group().boardId)), {
    likedBy: [ORGANISER],
  });
  for (const list of [
    `GET 5.1/discussions/${id}/favorites`,
    `GET 5.1/groups/${KICKERS}/discussions/${id}/seenby`,
    `GET 5.3/boards/${post.boardId}/posts/${post.id}/likes`,
  ]) {
    group().groupPrivacy = EGroupPrivacy.Public;
    expect((await askAs('player', list)).body.items).toHaveLength(1);
    expect((await askAs('parent', list)).body.items).toEqual([]);
  }
});

test.each(Object.values(EEventType))(
  'the site shows an event of the type %s only if that is public',
  async (eventType) => {
    const { id } = Object.assign(event(), { eventType, title: 'At my place' });
    const { body } = await ask(`/${group().slug}/events/${id}`);
    expect(body.includes('At my place')).toBe(eventType === EEventType.PublicEvent);
  },
);

test.each([
  [EGroupPrivacy.Private, true],
  [EGroupPrivacy.Closed, false],
])('the site shows a group that is %s: %s', async (groupPrivacy, isShown) => {
  const { slug, name } = Object.assign(group(), { groupPrivacy });
  for (const page of ['/', `/${slug}`]) expect((await ask(page)).body.includes(name)).toBe(isShown);
});

test("a refused change of a member's subgroups changes none of them", async () => {
  const memberId = memberIdOf(EASTSIDE, 22);
  found(membershipOf(world, EASTSIDE_U12, memberId)).roles = [ERole.Owner, ERole.Admin];
  const { status } = await askAs('organiser', `PUT 5.2/clubs/${sampleClubId(EASTSIDE)}/members/${memberId}/groups`, {
    adminId: memberIdOf(EASTSIDE, ORGANISER),
    groups: [EASTSIDE_U10],
  });
  expect([status, membershipOf(world, EASTSIDE_U10, memberId)]).toEqual([400, undefined]);
});

const CONTACT = { firstName: 'A', lastName: 'B', email: 'a@mail.test' };

/** What only admins do, each naming the member as whom it is done. */
const ADMIN_ACTS: Record<string, (memberId: number) => [call: string, body: object]> = {
  'cancelling an event': (memberId) => [
    `DELETE 5.6/events/${event().id}`,
    { isCanceled: true, groupId: KICKERS, memberId },
  ],
  'setting a score': (memberId) => [
    `PUT 5.6/competitions/${Object.assign(event(), { eventType: EEventType.Game }).id}`,
    { groupId: KICKERS, memberId, isOverTime: false, competitors: [1, 2].map((id) => ({ id, score: 0 })) },
  ],
  'letting somebody in': (adminId) => [
    `PUT 5.1/groups/${KICKERS}/members/${memberIdOf(KICKERS, 29)}/status`,
    { adminId, status: 'Enabled' },
  ],
  'adding a contact to another member': (adminId) => [
    `POST 5.1/groups/${KICKERS}/members/${memberIdOf(KICKERS, 5)}/memberusers`,
    { ...CONTACT, adminId },
  ],
  'changing the contact of another member': (adminId) => {
    const { id, memberUsers } = found(world.members.find((member) => member.id === memberIdOf(KICKERS, 5)));
    const contact = Object.assign(found(memberUsers[0]), { userId: null });
    return [`PUT 5.1/groups/${KICKERS}/members/${id}/memberusers/${contact.id}`, { ...CONTACT, adminId }];
  },
  'pinning a discussion': (memberId) => [
    `PUT 5.1/groups/${KICKERS}/discussions/${discussion().id}/pin`,
    { memberId, isPinned: true },
  ],
  'deleting the discussion of another': (memberId) => [
    `DELETE 5.1/groups/${KICKERS}/discussions/${Object.assign(discussion(), { authorId: 5 }).id}`,
    { memberId },
  ],
  'sending an e-mail': (memberId) => [
    `POST 5.4/groups/${KICKERS}/messages`,
    { subject: 'Hi', body: 'Hi', from: { memberId, name: '' }, to: [{ memberId: LEO, name: '' }] },
  ],
};

test.each(Object.entries(ADMIN_ACTS))('%s takes an enabled admin who acts under an own name', async (_what, act) => {
  const statusOf = async (name: string, memberId: number) => (await askAs(name, ...act(memberId))).status;
  expect([await statusOf('player', LEO), await statusOf('player', MAYA), await statusOf('organiser', LEO)]).toEqual([
    403, 403, 403,
  ]);
  const membership = found(membershipOf(world, KICKERS, MAYA));
  membership.status = EMemberStatus.Disabled;
  expect(await statusOf('organiser', MAYA)).toBe(403);
  membership.status = EMemberStatus.Enabled;
  expect(await statusOf('organiser', MAYA)).toBeLessThan(300);
});
