import { ask } from '@server/testing/ask';
import { testServer } from '@server/testing/server';
import { deleteGroupChat, joinGroupChat, leaveGroupChat } from '@server/world/chats';
import { beforeEach, expect, test } from 'vitest';

// What the sample people are in the sample chats.
const MAYA = 'organiser@quorvel.test';
const LEO = 'player@quorvel.test';
const DANA = 'parent@quorvel.test';
const IDS = { [MAYA]: 1, [LEO]: 2, [DANA]: 3 };
const KICKERS = 'group-101';

beforeEach(() => testServer.reset());

const rest = async (email: keyof typeof IDS, method: string, address: string, json?: object) => {
  const { access_token: token } = await testServer.signIn(email);
  return ask(`/api/v5.2${address}`, { method, token, ...(json && { json }) });
};

const chat = async (email: keyof typeof IDS, method: string, address: string, json?: object) => {
  const { body: token } = await rest(email, 'GET', `/users/${IDS[email]}/chat`);
  return ask(`/chat-service${address}`, { method, token, ...(json && { json }) });
};

const membersOf = async (id: string) =>
  (await testServer.world()).chatChannels.find((channel) => channel.id === id)?.members.map(({ userId }) => userId);

test('nobody gets the chat of another, and no other token opens it', async () => {
  expect((await rest(LEO, 'GET', '/users/1/chat')).status).toBe(403);
  const { access_token: token } = await testServer.signIn(LEO);
  expect((await ask('/chat-service/channels', { token })).status).toBe(401);
});

test.each([
  ['a stranger reads', DANA, 'GET', `/channels/${KICKERS}`, undefined, 403],
  ['a stranger writes', DANA, 'POST', `/channels/${KICKERS}/messages`, { id: '3-x', text: 'Hi' }, 403],
  ['a stranger reacts', DANA, 'PUT', `/messages/${KICKERS}-1/reactions/like`, undefined, 404],
  ['somebody reads what is not there', LEO, 'GET', '/channels/group-999', undefined, 404],
  ['somebody says nothing', LEO, 'POST', `/channels/${KICKERS}/messages`, { id: '2-x', text: ' ' }, 400],
  [
    'a link runs a script',
    LEO,
    'POST',
    `/channels/${KICKERS}/messages`,
    { id: '2-x', attachments: [{ type: 'file', asset_url: 'javascript:alert(1)' }] },
    400,
  ],
  [
    'somebody writes under the id of another',
    LEO,
    'POST',
    `/channels/${KICKERS}/messages`,
    { id: '1-x', text: 'Hi' },
    400,
  ],
  ['a member deletes the words of another', LEO, 'DELETE', `/messages/${KICKERS}-1`, undefined, 403],
  ['an admin does', MAYA, 'DELETE', `/messages/${KICKERS}-2`, undefined, 200],
  ['a member removes another', LEO, 'DELETE', `/channels/${KICKERS}/members`, { users: ['1'] }, 403],
  ['a member leaves', LEO, 'DELETE', `/channels/${KICKERS}/members`, { users: ['2'] }, 204],
  ['an admin removes a member', MAYA, 'DELETE', `/channels/${KICKERS}/members`, { users: ['2'] }, 204],
  ['a member invites', LEO, 'POST', `/channels/${KICKERS}/members`, { users: ['3'] }, 403],
  ['an admin invites who is not in the group', MAYA, 'POST', `/channels/${KICKERS}/members`, { users: ['3'] }, 400],
  ['a private chat is widened', DANA, 'POST', '/channels/private-1-3/members', { users: ['2'] }, 400],
  ['one of two removes the other', DANA, 'DELETE', '/channels/private-1-3/members', { users: ['1'] }, 403],
  ['one of two deletes the words of the other', DANA, 'DELETE', '/messages/private-1-3-2', undefined, 403],
  ['a member renames the channel', LEO, 'PUT', `/channels/${KICKERS}`, { name: 'Mine', image: '', text: '' }, 403],
] as const)('%s', async (_what, email, method, address, json, status) => {
  expect((await chat(email, method, address, json)).status).toBe(status);
});

test("a group's chat is moderated by the group's admins, not by a member in whose name it was created", async () => {
  const channel = (await testServer.world()).chatChannels.find(({ id }) => id === KICKERS);
  if (channel) channel.createdBy = IDS[LEO];
  expect((await chat(LEO, 'DELETE', `/messages/${KICKERS}-1`)).status).toBe(403);
  const { body: members } = await chat(LEO, 'GET', `/channels/${KICKERS}/members`);
  expect(members).toContainEqual({ user: expect.objectContaining({ id: '2' }), role: 'member' });
});

test('a deleted message is gone from the data too', async () => {
  await chat(MAYA, 'DELETE', `/messages/${KICKERS}-4`);
  const channel = (await testServer.world()).chatChannels.find(({ id }) => id === KICKERS);
  expect(channel?.messages[3]).toMatchObject({ text: '', attachments: [], deleted_at: expect.any(String) });
});

test('two people have one chat, which is there again when one had left it', async () => {
  const begin = (email: keyof typeof IDS, users: number[]) =>
    rest(email, 'POST', `/users/${IDS[email]}/channels`, { users });
  expect((await begin(LEO, [2, 1])).body).toBe('private-1-2');
  expect((await begin(MAYA, [1, 2])).body).toBe('private-1-2');
  expect((await begin(LEO, [2, 1, 3])).body).toMatch(/^chat-\d+$/);
  expect((await begin(LEO, [2, 99_999])).status).toBe(400);
  expect((await rest(LEO, 'POST', '/users/1/channels', { users: [1, 2] })).status).toBe(403);

  await rest(LEO, 'DELETE', '/users/2/channels/private-1-2/members', { users: [2] });
  expect(await membersOf('private-1-2')).toEqual([1]);
  await chat(MAYA, 'POST', '/channels/private-1-2/messages', { id: '1-x', text: 'Still there?' });
  expect(await membersOf('private-1-2')).toEqual([1, 2]);
});

test('a group that has two people with an account gets its chat when one of them wants it', async () => {
  const world = await testServer.world();
  deleteGroupChat(world, 101);
  const join = () => rest(LEO, 'POST', `/groups/101/channels/${KICKERS}/members`, { users: [2] });
  const others = world.memberships.filter(({ groupId, memberId }) => groupId === 101 && memberId !== 5102);
  world.memberships = world.memberships.filter((membership) => !others.includes(membership));
  expect((await join()).body).toBeTruthy();
  expect(await membersOf(KICKERS)).toBeUndefined();

  world.memberships.push(...others);
  await join();
  expect(await membersOf(KICKERS)).toContain(1);
  expect((await rest(DANA, 'POST', `/groups/101/channels/${KICKERS}/members`, { users: [3] })).status).toBe(403);
  expect((await rest(LEO, 'POST', `/groups/101/channels/${KICKERS}/members`, { users: [3] })).status).toBe(403);
});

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
