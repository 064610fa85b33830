/*
 * Tests the chat from the outside, by HTTP calls as three sample people, and then looks into the
 * test server's world to see what was stored. Calls go either to the app's API with an access
 * token or to the chat service with a chat token fetched from that API. Some tests first alter the
 * world directly, to set up settings or memberships that the calls then meet. The world is reset
 * before each test, so ids and message numbers can be written out.
 */
import { ask } from '@server/testing/ask';
import { askChat } from '@server/testing/chat';
import { testServer } from '@server/testing/server';
import { deleteGroupChat, joinGroupChat, leaveGroupChat } from '@server/world/chats';
import { beforeEach, expect, test } from 'vitest';

// What the sample people are in the sample chats.
const MAYA = 'organiser@quorvel.test';
const LEO = 'player@quorvel.test';
const DANA = 'parent@quorvel.test';
const IDS = { [MAYA]: 1, [LEO]: 2, [DANA]: 3 };
const KICKERS = 'group-101';

// Tests delete messages, move members and change settings, so without this their results would
// depend on the order in which they run.
beforeEach(() => testServer.reset());

/**
 * Signs in anew for each call. The body is left out altogether when no json is given.
 */
const rest = async (email: keyof typeof IDS, method: string, address: string, json?: object) => {
  const { access_token: token } = await testServer.signIn(email);
  return ask(`/api/v5.2${address}`, { method, token, ...(json && { json }) });
};

/**
 * Takes the two steps of a real client: the access token buys a chat token, and only that one goes
 * to the chat service.
 */
const chat = async (email: keyof typeof IDS, call: string, json?: object) => {
  const { body: token } = await rest(email, 'GET', `/users/${IDS[email]}/chat`);
  return askChat({ token }, call, json);
};

/**
 * Gives undefined when there is no such channel, which differs from the empty list of a channel
 * that nobody is in.
 */
const membersOf = async (id: string) =>
  (await testServer.world()).chatChannels.find((channel) => channel.id === id)?.members.map(({ userId }) => userId);

// The access token is valid for the app's API, yet the chat service answers it with 401 and its
// own code 5.
test('nobody gets the chat of another, and no other token opens it', async () => {
  expect((await rest(LEO, 'GET', '/users/1/chat')).status).toBe(403);
  const { access_token: token } = await testServer.signIn(LEO);
  expect(await askChat({ token }, `POST ${KICKERS_CHAT}/query`, {})).toMatchObject({ status: 401, body: { code: 5 } });
});

/**
 * The extra fields go into the message itself, beside its text.
 */
const write = (text: string, more?: object) => ({ message: { id: 'x', text, ...more } });
const LINK = { type: 'file', asset_url: 'javascript:alert(1)' };
const [KICKERS_CHAT, PRIVATE_CHAT] = [KICKERS, 'private-1-3'].map((id) => `/channels/messaging/${id}`);

// Each row is one call and its expected status. Ids are sent as text, which the route turns into
// numbers. Maya may invite, so her 400 for 99999 comes from the unknown id and not from a missing
// right. Leo may remove himself, but gets 403 for removing user 1.
test.each([
  ['a stranger reads', DANA, `POST ${KICKERS_CHAT}/query`, {}, 403],
  ['a stranger writes', DANA, `POST ${KICKERS_CHAT}/message`, write('Hi'), 403],
  ['a stranger reacts', DANA, `POST /messages/${KICKERS}-1/reaction`, { reaction: { type: 'like' } }, 404],
  ['somebody says nothing', LEO, `POST ${KICKERS_CHAT}/message`, write(' '), 400],
  ['a link runs a script', LEO, `POST ${KICKERS_CHAT}/message`, write('', { attachments: [LINK] }), 400],
  ['a member deletes the words of another', LEO, `DELETE /messages/${KICKERS}-1`, undefined, 403],
  ['an admin does', MAYA, `DELETE /messages/${KICKERS}-2`, undefined, 200],
  ['a member removes another', LEO, `POST ${KICKERS_CHAT}`, { remove_members: ['1'] }, 403],
  ['a member leaves', LEO, `POST ${KICKERS_CHAT}`, { remove_members: ['2'] }, 200],
  ['an admin removes a member', MAYA, `POST ${KICKERS_CHAT}`, { remove_members: ['2'] }, 200],
  ['a member invites', LEO, `POST ${KICKERS_CHAT}`, { add_members: ['3'] }, 403],
  ['somebody invites nobody', MAYA, `POST ${KICKERS_CHAT}`, { add_members: ['99999'] }, 400],
  ['one of two deletes the words of the other', DANA, 'DELETE /messages/private-1-3-2', undefined, 403],
  ['one of two removes the creator', MAYA, `POST ${PRIVATE_CHAT}`, { remove_members: ['3'] }, 403],
  ['a member renames the channel', LEO, `PATCH ${KICKERS_CHAT}`, { set: { name: 'Mine' } }, 403],
] as const)('%s', async (_what, email, call, json, status) => {
  expect((await chat(email, call, json)).status).toBe(status);
});

// Checks two things for each row: which rights the service tells the user, and whether the calls
// behind those rights agree with them.
test.each([
  [false, MAYA, ['update-channel-members', 'delete-any-message']],
  [true, MAYA, []],
  [false, LEO, ['update-channel-members']],
  [true, LEO, ['update-channel-members']],
] as const)(
  'without moderators: %s; the rights of %s are those of its creator or an admin: %o',
  async (hasNoModerators, email, rights) => {
    const world = await testServer.world();
    world.chatSettings = { hasNoModerators };
    const channel = world.chatChannels.find(({ id }) => id === KICKERS);
    // With Leo as the creator, Maya's rights can only come from being an admin. So the setting
    // takes hers away and leaves his.
    if (channel) channel.createdBy = IDS[LEO];
    const { body } = await chat(email, `POST ${KICKERS_CHAT}/query`, { state: true });
    // Keeps just the two rights under test; others, such as update-channel, match neither word.
    const told = body.channel.own_capabilities.filter((name: string) => /members|any/.test(name));
    expect(told).toEqual(rights);
    // The order matters: inviting stands for update-channel-members and deleting for
    // delete-any-message, as in the list of names below. For Leo both sides must come to [true,
    // false].
    const statuses = [
      (await chat(email, `POST ${KICKERS_CHAT}`, { add_members: ['3'] })).status,
      (await chat(email, `DELETE /messages/${KICKERS}-2`)).status,
    ];
    expect(statuses.map((status) => status === 200)).toEqual(
      ['update-channel-members', 'delete-any-message'].map((name) => told.includes(name)),
    );
  },
);

// Reads the store and not the answer. Message 4 is at index 3 and keeps its place there, but its
// text and attachments are emptied.
test('a deleted message is gone from the data too', async () => {
  await chat(MAYA, `DELETE /messages/${KICKERS}-4`);
  const channel = (await testServer.world()).chatChannels.find(({ id }) => id === KICKERS);
  expect(channel?.messages[3]).toMatchObject({ text: '', attachments: [], deleted_at: expect.any(String) });
});

test('two people have one chat, which is there again when one had left it', async () => {
  const begin = (email: keyof typeof IDS, users: number[]) =>
    rest(email, 'POST', `/users/${IDS[email]}/channels`, { users });
  // The order of the ids makes no difference: [2, 1] and [1, 2] lead to the same chat. A third
  // person makes it a chat with a numbered id instead.
  expect((await begin(LEO, [2, 1])).body).toBe('private-1-2');
  expect((await begin(MAYA, [1, 2])).body).toBe('private-1-2');
  expect((await begin(LEO, [2, 1, 3])).body).toMatch(/^chat-\d+$/);
  expect((await begin(LEO, [2, 99_999])).status).toBe(400);
  expect((await rest(LEO, 'POST', '/users/1/channels', { users: [1, 2] })).status).toBe(403);

  await rest(LEO, 'DELETE', '/users/2/channels/private-1-2/members', { users: [2] });
  expect(await membersOf('private-1-2')).toEqual([1]);
  // Once Leo has left, neither Maya's attempt to add him nor a new message brings him back. Only
  // beginning the chat again does.
  expect((await rest(MAYA, 'POST', '/users/1/channels/private-1-2/members', { users: [2] })).status).toBe(400);
  await chat(MAYA, 'POST /channels/messaging/private-1-2/message', write('Still there?'));
  expect(await membersOf('private-1-2')).toEqual([1]);
  await begin(MAYA, [1, 2]);
  expect(await membersOf('private-1-2')).toEqual([1, 2]);
});

test('a group that has two people with an account gets its chat when one of them wants it', async () => {
  const world = await testServer.world();
  deleteGroupChat(world, 101);
  const join = () => rest(LEO, 'POST', `/groups/101/channels/${KICKERS}/members`, { users: [2] });
  // Everyone in group 101 except member 5102. They are kept aside so that the same memberships can
  // be put back later.
  const others = world.memberships.filter(({ groupId, memberId }) => groupId === 101 && memberId !== 5102);
  world.memberships = world.memberships.filter((membership) => !others.includes(membership));
  expect((await join()).body).toBeTruthy();
  // With a single membership left, the call still answers with something truthy, but no channel is
  // made.
  expect(await membersOf(KICKERS)).toBeUndefined();

  // With the others back, the same call makes the chat, and user 1 is in it although only Leo
  // asked.
  world.memberships.push(...others);
  await join();
  expect(await membersOf(KICKERS)).toContain(1);
  // User 3 is refused both when she asks for herself and when Leo asks for her.
  expect((await rest(DANA, 'POST', `/groups/101/channels/${KICKERS}/members`, { users: [3] })).status).toBe(403);
  expect((await rest(LEO, 'POST', `/groups/101/channels/${KICKERS}/members`, { users: [3] })).status).toBe(403);
});

// Calls the world's functions directly, without a route. Both users are told to leave, but only
// user 29 is gone afterwards.
test('who comes to a group or goes is in its chat or not', async () => {
  const world = await testServer.world();
  joinGroupChat(world, 101, 29);
  expect(await membersOf(KICKERS)).toContain(29);
  leaveGroupChat(world, 101, 29);
  leaveGroupChat(world, 101, 1);
  expect(await membersOf(KICKERS)).not.toContain(29);
  // Still a member of the group.
  expect(await membersOf(KICKERS)).toContain(1);
});
