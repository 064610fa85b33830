/*
 * Checks who may read and change what, by calling the server as different people and comparing the
 * answers with what is expected. The first tests pin down single rules: hidden names, pages of the
 * site, and acts that need an admin's own member id. The last one sends API and chat calls as six
 * kinds of people against a private group, and compares what they saw and changed with the tables
 * `READERS` and `DOERS`. All tests share `world`, which is fetched anew before each one; they
 * prepare their cases by changing its objects in place, and the server answers from the same
 * objects.
 */
import type { Route } from '@server/core/route';
import { ask, askAs } from '@server/testing/ask';
import { askChat } from '@server/testing/chat';
import { furnishPrivateGroup, SECRET } from '@server/testing/private-group';
import { SAMPLE_QUERY, sampleBody } from '@server/testing/sample-body';
import { testServer } from '@server/testing/server';
import { EASTSIDE, EASTSIDE_U10, EASTSIDE_U12, KICKERS, sampleClubId } from '@server/world/groups';
import { memberIdOf, membershipOf } from '@server/world/members';
import { COACH, ORGANISER, PARENT, PLAYER } from '@server/world/people';
import type { World } from '@server/world/world';
import { beforeEach, expect, test } from 'vitest';
import type { RsvpInfo } from '@/events/records';
import { EEventType, EGroupPrivacy, ERole } from '@/foundation/enums';
import { routes } from '../routes';

// Maya runs the group, Leo is a member of it, and Dana is not.
const MAYA = memberIdOf(KICKERS, ORGANISER);
const LEO = memberIdOf(KICKERS, PLAYER);

let world: World;
beforeEach(async () => {
  // The reset has to come first, so that `world` is the community that the server uses during the
  // test.
  await testServer.reset();
  world = await testServer.world();
});

/**
 * Stops a test at once when the sample data lacks what it needs, and spares the callers a check
 * for `undefined`.
 */
function found<Item>(item: Item | undefined): Item {
  if (!item) throw new Error('The community has no such thing.');
  return item;
}

/**
 * These are functions because `world` is empty until `beforeEach` has run. They also look the
 * thing up anew at each call, which matters once a test has replaced the lists of `world`.
 */
const group = () => found(world.groups.find(({ id }) => id === KICKERS));
const event = () => found(world.events.find(({ groupId }) => groupId === KICKERS));
const discussion = () => found(world.discussions.find(({ groupId }) => groupId === KICKERS));

test('people from outside can count who comes, but learn no name', async () => {
  const answersFor = async (name: string): Promise<RsvpInfo[]> =>
    (await askAs(name, `GET 5.5/events/${event().id}/rsvps`)).body.items;
  // Leo is a member and Dana is not, and both ask for the answers to the same event.
  const [inside, outside] = [await answersFor('player'), await answersFor('parent')];
  expect(inside[0]).toMatchObject({ member: { firstName: 'Maya' } });
  // The outsider gets as many answers as the member, in the same order and with the other fields
  // equal. Just the fields that point to a person or a payment are blanked or left out.
  expect(outside).toEqual(
    inside.map(({ member, unpaidPlaces, ...answer }) => ({
      ...answer,
      userId: 0,
      memberId: null,
      orderStatus: 'None',
      user: { id: 0, firstName: '', lastName: '' },
    })),
  );
});

test('who likes and who has seen something in a group is told to its members alone', async () => {
  // A discussion keeps member ids in these lists, while the post below keeps user ids in
  // `likedBy`. Mixing them up would make the lists name the wrong people.
  const { id } = Object.assign(discussion(), { likedBy: [MAYA], seenBy: [MAYA] });
  const post = Object.assign(found(world.posts.find(({ boardId }) => boardId === group().boardId)), {
    likedBy: [ORGANISER],
  });
  for (const list of [
    `GET 5.1/discussions/${id}/favorites`,
    `GET 5.1/groups/${KICKERS}/discussions/${id}/seenby`,
    `GET 5.3/boards/${post.boardId}/posts/${post.id}/likes`,
  ]) {
    // Even in a public group, the outsider gets an empty list. The member's single entry shows
    // that the list isn't empty for everybody.
    group().groupPrivacy = EGroupPrivacy.Public;
    expect((await askAs('player', list)).body.items).toHaveLength(1);
    expect((await askAs('parent', list)).body.items).toEqual([]);
  }
});

test.each(Object.values(EEventType))(
  'the site shows an event of the type %s only if that is public',
  async (eventType) => {
    // The title is a marker to search the page for. The page is asked for without signing in, so
    // this is what any visitor sees.
    const { id } = Object.assign(event(), { eventType, title: 'At my place' });
    const { body } = await ask(`/${group().slug}/events/${id}`);
    expect(body.includes('At my place')).toBe(eventType === EEventType.PublicEvent);
  },
);

test.each([
  [EGroupPrivacy.Private, true],
  [EGroupPrivacy.Closed, false],
])('the site shows a group that is %s: %s', async (groupPrivacy, isShown) => {
  // Both the front page and the group's own page are checked, since a closed group must show up on
  // neither.
  const { slug, name } = Object.assign(group(), { groupPrivacy });
  for (const page of ['/', `/${slug}`]) expect((await ask(page)).body.includes(name)).toBe(isShown);
});

test("a refused change of a member's subgroups changes none of them", async () => {
  const memberId = memberIdOf(EASTSIDE, 22);
  // As an owner of the U12 team, this member can't simply be dropped from it, and the list sent
  // below names U10 alone.
  found(membershipOf(world, EASTSIDE_U12, memberId)).roles = [ERole.Owner, ERole.Admin];
  const { status } = await askAs('organiser', `PUT 5.2/clubs/${sampleClubId(EASTSIDE)}/members/${memberId}/groups`, {
    adminId: memberIdOf(EASTSIDE, ORGANISER),
    groups: [EASTSIDE_U10],
  });
  // Looking at U10 shows whether the change was applied in part: a membership there would mean
  // that the team was added before the removal from U12 was refused.
  expect([status, membershipOf(world, EASTSIDE_U10, memberId)]).toEqual([400, undefined]);
});

const CONTACT = { firstName: 'A', lastName: 'B', email: 'a@mail.test' };

/** Acts of admins that name the member as whom they are done. */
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
    // The contact is left without a user before the address is built. This happens at each call of
    // the function, so both attempts of the test start from such a contact.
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

test.each(Object.entries(ADMIN_ACTS))('%s takes an admin who acts under an own name', async (_what, act) => {
  // Maya is signed in for both attempts, and just the member id in the call differs. That shows
  // the server checks whose id it is, and doesn't stop at the caller being an admin.
  const statusAs = async (memberId: number) => (await askAs('organiser', ...act(memberId))).status;
  // The refused attempt goes first, so it meets the event or discussion before the granted one has
  // changed it.
  expect(await statusAs(LEO)).toBe(403);
  expect(await statusAs(MAYA)).toBeLessThan(300);
});

type Person =
  'somebody signed out' | 'somebody without a profile' | 'an outsider' | 'a team’s admin' | 'a member' | 'an admin';

/** Each with an account and a user id. `furnishPrivateGroup` tells what they are in the group. */
const PEOPLE: [Person, account?: string, userId?: number][] = [
  ['somebody signed out'],
  ['somebody without a profile', 'new'],
  ['an outsider', 'parent', PARENT],
  ['a team’s admin', 'coach', COACH],
  ['a member', 'player', PLAYER],
  ['an admin', 'organiser', ORGANISER],
];

/**
 * Each list adds people to the one before, from `ADMINS` up to `ALL`. Somebody signed out and
 * somebody without a profile are in none of them, so the tables expect these two to read no secret
 * and to change nothing.
 */
const ADMINS: Person[] = ['an admin'];
const MEMBERS: Person[] = ['a member', ...ADMINS];
const CLUB: Person[] = ['a team’s admin', ...MEMBERS];
const ALL: Person[] = ['an outsider', ...CLUB];
const NOBODY: Person[] = [];

/** Who reads what of a private group. */
const READERS: Record<string, Person[]> = {
  'a closed team': CLUB,
  'a member': MEMBERS,
  'a contact': MEMBERS,
  'a request to join': ADMINS,
  'a private event': MEMBERS,
  'a comment on an event': MEMBERS,
  'who has paid': ADMINS,
  'a post': MEMBERS,
  'a comment on a post': MEMBERS,
  'a discussion': MEMBERS,
  'a comment on a discussion': MEMBERS,
  'a chat message': MEMBERS,
  'an e-mail to members': ADMINS,
  'a package that is switched off': ADMINS,
  'a booking': ADMINS,
};

/** Who may change something of a private group, by call. Calls that are not listed are for its admins only. */
const DOERS: Record<string, Person[]> = {
  'POST /users/#userId/groups/#groupId/members': ALL,
  'POST /groups/#groupId/reviews': ALL,
  'POST /users/#userId/channels': ALL,
  'POST /course/#packageId/enrollments': ALL,
  'DELETE /users/#userId/groups/#groupId/members': ['an outsider', ...MEMBERS],
  'PUT /clubs/#clubId/members/#memberId/groups': ['a team’s admin', ...ADMINS],
  'POST /groups/#groupId/members/#memberId/memberusers/#memberUserId': MEMBERS,
  'POST /boards/:board/posts': MEMBERS,
  'POST /posts': MEMBERS,
  'POST /users/#userId/boards/all/posts/#postId': MEMBERS,
  'DELETE /users/#userId/boards/all/posts/#postId': MEMBERS,
  'PUT /users/#userId/boards/all/posts/#postId': MEMBERS,
  'POST /users/#userId/boards/all/comments/#commentId': MEMBERS,
  'DELETE /users/#userId/boards/all/comments/#commentId': MEMBERS,
  'POST /boards/all/posts/#postId/comments': MEMBERS,
  'POST /users/#userId/events/#eventId/rsvps': MEMBERS,
  'POST /events/#eventId/comments': MEMBERS,
  'POST /users/#userId/events/#eventId/comments/#commentId': MEMBERS,
  'DELETE /users/#userId/events/#eventId/comments/#commentId': MEMBERS,
  'POST /groups/#groupId/discussions': MEMBERS,
  'POST /groups/#groupId/discussions/#discussionId/view': MEMBERS,
  'POST /discussions/#discussionId/favorites': MEMBERS,
  'DELETE /discussions/#discussionId/favorites': MEMBERS,
  'POST /discussions/#discussionId/comments': MEMBERS,
  'POST /discussioncomments/#commentId/favorites': MEMBERS,
  'DELETE /discussioncomments/#commentId/favorites': MEMBERS,
  'POST /groups/#groupId/channels': MEMBERS,
  'POST /chat-service/channels/messaging/:id/query': MEMBERS,
  'POST /chat-service/channels/messaging/:id/read': MEMBERS,
  'POST /chat-service/channels/messaging/:id/event': MEMBERS,
  'POST /chat-service/channels/messaging/:id/image': MEMBERS,
  'POST /chat-service/channels/messaging/:id/file': MEMBERS,
  'POST /chat-service/channels/messaging/:id/message': MEMBERS,
  'POST /chat-service/messages/:id/action': MEMBERS,
  'POST /chat-service/messages/:id/reaction': MEMBERS,
  'DELETE /chat-service/messages/:id/reaction/:type': MEMBERS,
  'POST /chat-service/moderation/flag': MEMBERS,
  // These change what belongs to another user, so not even an admin may.
  'DELETE /users/#userId/groups/#groupId/members/#memberId': NOBODY,
  'POST /users/#userId/groups/#groupId/members/#memberId/memberusers': NOBODY,
  'PUT /users/#userId/groups/#groupId/members/#memberId/memberusers/#memberUserId': NOBODY,
  'DELETE /users/#userId/groups/#groupId/members/#memberId/memberusers/#memberUserId': NOBODY,
  'POST /members/#memberId/events/#eventId': NOBODY,
  'PUT /users/#userId/events/#eventId/rsvps/#rsvpId': NOBODY,
  'POST /members/#memberId/events/#eventId/rsvps': NOBODY,
  'PUT /members/#memberId/events/#eventId/rsvps/#rsvpId': NOBODY,
  'POST /charges': NOBODY,
  'PUT /groups/#groupId/members/#memberId/priority': NOBODY,
  'PUT /groups/#groupId/members/#memberId/visit': NOBODY,
  'PUT /groups/#groupId/reviews/#reviewId': NOBODY,
  'DELETE /groups/#groupId/reviews/#reviewId': NOBODY,
  'POST /groups/#groupId/channels/:channelId/members': NOBODY,
  'PUT /payments/updateRefund': NOBODY,
  'POST /users/#userId/boards': NOBODY,
};

const CHAT = '/chat-service';
/**
 * Leaves out the pages of the site, whose paths start with neither prefix.
 */
const isOfApi = ({ path }: Route) => /^\/(api|chat-service)\//.test(path);
/**
 * Gives the keys of `DOERS`: a POST to `/api/v5.1/groups/#groupId/reviews` becomes `POST
 * /groups/#groupId/reviews`. Versions of one call therefore share an entry, and chat paths keep
 * their prefix.
 */
const withoutVersion = ({ method, path }: Route) => `${method} ${path.replace(/^\/api\/v[\d.]+/, '')}`;
/**
 * Placeholders start with `#` or `:`, so `/boards/:board/posts/#postId` gives `board` and
 * `postId`.
 */
const namesIn = ({ path }: Route) => [...path.matchAll(/[#:](\w+)/g)].map(([, name = '']) => name);

// Everybody calls every route. A new one needs an entry above only if it lets others than admins in.
test.each(PEOPLE)('%s reads and changes what they may in a private group', async (person, account, userId) => {
  const { ids, events, byPath } = furnishPrivateGroup(world);
  const token = account && (await testServer.signIn(`${account}@quorvel.test`)).access_token;
  // Chat has a token of its own, which is asked for with the first one. Without a user id there is
  // none, and the chat calls go out without a token.
  const chatToken = userId && (await ask(`/api/v5.2/users/${userId}/chat`, { token })).body;
  // A copy of the furnished group, to go back to after each change that succeeds.
  const before = structuredClone(world);
  // Maps each secret to the last call that gave it away, so that a failure names the call.
  const read = new Map<string, string>();
  const [tried, done] = [new Set<string>(), new Set<string>()];

  async function tryOut(route: Route, event: object, memberId: number) {
    const { method, path, rules } = route;
    // Later entries win: the ids of the event replace the general ones, and those of the first
    // pattern that fits the path replace both.
    const things: Record<string, unknown> = { ...ids, ...event, ...byPath.find(([where]) => where.test(path))?.[1] };
    // Kept apart from `things`, because a call counts as touching the group only if it names
    // something in `things`. The user id, version and token belong to the caller or to nobody.
    const known: Record<string, unknown> = { ...things, userId: userId ?? 0, version: 1, token: 'none' };
    // A query for chats must ask for the caller's own, and for their messages.
    if (path.startsWith(CHAT))
      Object.assign(known, { filter_conditions: { members: { $in: [String(userId)] } }, state: true });
    const address = path.replaceAll(/[#:](\w+)/g, (_, name) => {
      if (!(name in known)) throw new Error(`Add an id for "${name}" to furnishPrivateGroup: ${path} needs it.`);
      return String(known[name]);
    });
    // The member id goes in under both names, as some calls take it as `memberId` and others as
    // `adminId`.
    const json = rules.body && sampleBody(rules.body, { ...known, memberId, adminId: memberId });
    // Some calls read although they aren't a GET, such as queries sent by POST; their rules say
    // so.
    const isRead = method === 'GET' || rules.isRead === true;
    // A call that names nothing of the group changes only what is the caller's own.
    if (!isRead && ![...namesIn(route), ...Object.keys(json ?? {})].some((name) => name in things)) return;
    // A faulty sample has to stop the test here. The server could answer it with a 400, which
    // counts as let in further down.
    const fault = rules.body?.safeParse(json).error;
    if (fault) throw new Error(`Add to the EXAMPLES of sampleBody what ${path} needs: ${fault.message}`);
    const asked = method === 'GET' ? `${address}?${SAMPLE_QUERY}&eventId=${ids.productId}` : address;
    // Chat calls go through a helper of their own, which takes the path without the prefix and the
    // chat token.
    const { status, body } = await (path.startsWith(CHAT)
      ? askChat({ token: chatToken }, `${method} ${asked.replace(CHAT, '')}`, json)
      : ask(asked, { method, token, json }));
    // This comes before reads and changes part ways, so a secret in the answer to a change, or in
    // a refusal, is found as well.
    for (const [, secret = ''] of JSON.stringify(body).matchAll(SECRET)) read.set(secret, withoutVersion(route));
    // A read that fails for want of a parameter would show no secret and pass unnoticed, so it is
    // an error of the test.
    if (isRead && status === 400) throw new Error(`Add to SAMPLE_QUERY what ${path} needs: ${JSON.stringify(body)}`);
    if (isRead) return;
    tried.add(withoutVersion(route));
    // Only these three statuses count as being kept out. A 400 or 409 means that the caller got
    // past the check of rights, even if nothing was changed.
    if (![401, 403, 404].includes(status)) done.add(withoutVersion(route));
    // Undoes the change, so that a deleted post is there again for the next call. The lists are
    // put into the same `world` object that the server holds, and copied once more so that
    // `before` itself stays untouched.
    if (status < 300) Object.assign(world, structuredClone(before));
  }

  for (const route of routes.filter(isOfApi)) {
    // What a person may do can depend on the event, so calls that name one are tried with each.
    // For the others the first event is enough.
    const about = namesIn(route).includes('eventId') ? events : events.slice(0, 1);
    // Everybody also claims to be the admin.
    const actors = route.rules.body ? new Set([memberIdOf(KICKERS, userId ?? 0), MAYA]) : [MAYA];
    // One call at a time, because they all work on the same `world` and each relies on the state
    // that the one before has left.
    for (const event of about) for (const memberId of actors) await tryOut(route, event, memberId);
  }

  // What a table doesn't list is for admins. An unlisted PUT is therefore expected to work for `an
  // admin` and for none of the other five.
  const may = (table: Record<string, Person[]>) => (what: string) => (table[what] ?? ADMINS).includes(person);
  // Compares pairs of secret and call, so a failure shows which call told too much.
  expect([...read].filter(([secret]) => !may(READERS)(secret))).toEqual([]);
  // The opposite direction counts too: a secret that the person may read but never came across
  // fails here, so the calls must really reach each one.
  expect([...read.keys()].sort()).toEqual(Object.keys(READERS).filter(may(READERS)).sort());
  // One granted attempt is enough to count as done, whatever event or member id it used. A call
  // that is wrongly refused fails here just like one that is wrongly let through.
  expect([...done].sort(), `What DOERS lets ${person} do`).toEqual([...tried].filter(may(DOERS)).sort());
});
