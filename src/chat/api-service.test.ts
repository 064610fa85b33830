/*
 * Runs the chat calls against the test server, which is reset and signed in as the player before
 * each test. An answer set by one test therefore doesn't reach the next.
 */
import { testServer } from '@server/testing/server';
import { beforeEach, expect, test } from 'vitest';
import { signInAs } from '@/foundation/http/testing/calls';
import { UserService } from '@/user/service';
import { ChatApiService } from './api-service';

beforeEach(async () => {
  await testServer.reset();
  await signInAs('player');
});

test.each([
  ['createChannel', () => ChatApiService.createChannel(2, [2, 5])],
  ['createGroupChannel', () => ChatApiService.createGroupChannel(101)],
  ['joinGroupChannel', () => ChatApiService.joinGroupChannel(101, 2)],
  ['inviteToChannel', () => ChatApiService.inviteToChannel('chat-1', 2, [5])],
  ['leaveChannel', () => ChatApiService.leaveChannel(2, 'chat-1')],
  ['leaveGroupChannel', () => ChatApiService.leaveGroupChannel(2, 101, 'group-101')],
])('%s has failed when no body comes back', async (_name, ask) => {
  testServer.answer('/channels', null);
  await expect(ask()).rejects.toThrow('null response');
});

test('the chat lets nobody in under the token of another', async () => {
  const profile = await UserService.getProfile();
  const token = await ChatApiService.getUserToken(profile.id);
  const [head, claims = '', signature] = token.split('.');
  // Only the user id in the claims changes, from 2 to 1. The old signature stays, so it no longer
  // fits them.
  const forged = [head, btoa(atob(claims).replace('"user_id":"2"', '"user_id":"1"')), signature].join('.');
  // Shows that the token was altered, as `replace` returns its input when it finds nothing.
  expect(forged).not.toBe(token);
  for (const [id, given] of [
    [1, token],
    [2, ''],
    [1, forged],
  ] as const)
    await expect(ChatApiService.connectToChatServer({ ...profile, id }, given)).rejects.toThrow('refuses');
  // The same token is accepted under its own id, so the refusals above come from the mismatch.
  const client = await ChatApiService.connectToChatServer(profile, token);
  // The id is a string here, since `chatUserOf` converts it.
  expect(client.user).toMatchObject({ id: '2', name: 'Leo Park', total_unread_count: 4 });
  client.disconnect();
});

test('users are found by a part of their name', async () => {
  expect(await ChatApiService.getUsers('reed')).toMatchObject({ items: [{ id: 4, fullName: 'Marcus Reed' }] });
});
