// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { ARROYO, KICKERS } from '@server/world/groups';
import { ORGANISER, PLAYER } from '@server/world/people';
import { act, cleanup, screen, within } from '@testing-library/react';
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { SignOutRequest } from '@/auth/actions';
import { action } from '@/foundation/store/actions';
import { allHeard } from '@/foundation/testing/under-way';
import { until } from '@/foundation/testing/until';
import { pickFiles } from '@/platform/file-picker';
import { AccessRefused, pickPhotos, takePhoto } from '@/platform/photo-library';
import { sayAloud } from '@/platform/say-aloud';
import {
  back,
  control,
  field,
  isEnabled,
  open,
  openAppAs,
  press,
  pressTwice,
  resetTestData,
  sees,
  seesNo,
  standsOn,
  type,
} from '@/shell/testing/open-app';
import { CONNECT_CHATSERVER_REQUEST } from '../../actions';
import { MessageContent } from '../../kit/message/MessageContent';
import { chatClientOf } from '../../selectors';
import { CHANGE, MESSAGE, UPLOAD } from '../../testing/calls';
import { fillHistory } from '../../testing/long-history';
import { secondPerson } from '../../testing/second-person';
import { storedChat } from '../../testing/stored-chat';

// With `spy` the real component still draws, and its calls are recorded, so a test can count which
// messages were drawn.
vi.mock('../../kit/message/MessageContent', { spy: true });
// Without `spy` the module's functions do nothing and return undefined until a test gives them a
// result, as `attach` does.
vi.mock('@/platform/file-picker');
// The module stays real apart from the single calls that a test replaces, so `AccessRefused` is
// still the class that the app checks for.
vi.mock('@/platform/photo-library', { spy: true });
vi.mock('@/platform/say-aloud');

const KICKERS_CHAT = `group-${KICKERS}`;
const INPUT = 'Write a message';

beforeEach(resetTestData);

/**
 * Opens the app as somebody, waits for the chat client and then opens a channel. `client` reads
 * the store at each call, because a new connection puts another client there. `enter` is returned
 * too, so that a test can go on to a second channel in the same session.
 */
async function enterAs(name: string, id = KICKERS_CHAT) {
  const { store, stop } = await openAppAs(name);
  const client = () => chatClientOf(store.getState());
  async function enter(channelId: string) {
    await until(() => expect(client()).not.toBeNull());
    const channel = client()?.channel('messaging', channelId);
    if (channel) await open('Channel', { channel });
  }
  await enter(id);
  return { store, stop, client, enter };
}

/**
 * Gives Maya's side of the channel through a client of her own, beside the one in the app. It is
 * disconnected when the test ends, also if the test fails.
 */
async function mayaInKickers() {
  const maya = await secondPerson('organiser@quorvel.test');
  onTestFinished(() => maya.disconnect());
  return maya.channel('messaging', KICKERS_CHAT);
}

/**
 * Reads what the server holds, not what the screen shows.
 */
const memberIds = async () => (await storedChat()).members.map(({ userId }) => userId);

/**
 * Climbs from the text to the whole message, so that a press can be limited to that message's own
 * buttons.
 */
const rowOf = async (text: string) => (await sees(text)).closest<HTMLElement>('[data-testid="message"]') ?? undefined;

/**
 * Opens the sheet of one message and returns its entries in the order shown; the pattern leaves
 * out anything else in the dialog, such as "Cancel". It waits for "Copy Message", the entry that
 * all cases here share. The sheet stays open, so the caller has to press an entry before opening
 * another one.
 */
async function actionsOn(text: string) {
  await press('Message actions', await rowOf(text));
  await sees('Copy Message');
  const rows = within(screen.getByRole('dialog')).getAllByText(/^(Reply|Copy Message|Delete Message)$/);
  return rows.map(({ textContent }) => textContent);
}

async function attach(...names: string[]) {
  // The result stays in force until the next `attach`. A data address carries its content with it,
  // so no file has to exist.
  vi.mocked(pickFiles).mockResolvedValue(names.map((name) => ({ name, mime: 'text/plain', path: 'data:,notes' })));
  await press('Attach');
  await press('Files');
}

test('typing draws no message again, and one that arrives draws only itself', async () => {
  await enterAs('player');
  const hers = await mayaInKickers();
  await sees('Water polo it is.');
  const drawn = vi.mocked(MessageContent);
  expect(drawn).toHaveBeenCalled();
  // Drops the draws that opening the screen caused, so that the checks below count only later
  // ones.
  drawn.mockClear();

  await type(INPUT, 'O');
  await type(INPUT, 'Ok');
  hers.keystroke();
  // Waits until the typing event has reached the screen. Without this, the next check could pass
  // before there was anything to draw.
  await sees(/is typing/);
  expect(drawn).not.toHaveBeenCalled();

  await hers.sendMessage({ text: 'Nets are up.' });
  await sees('Nets are up.');
  // Compares the whole list of draws, so a second draw of the new message or one of a neighbour
  // fails the test.
  expect(drawn.mock.calls.map(([{ message }]) => message.text)).toEqual(['Nets are up.']);
  expect(sayAloud).toHaveBeenLastCalledWith('Maya Torres: Nets are up.');
});

test('what is on show counts as read, but not what comes while another page lies above', async () => {
  const { client } = await enterAs('player');
  const his = client()?.channel('messaging', KICKERS_CHAT);
  await sees('Water polo it is.');
  expect(his?.countUnread()).toBe(0);

  await open('ViewPlayerInfo', { userId: ORGANISER });
  // Forgets earlier announcements, so that the last check is about the next message alone.
  vi.mocked(sayAloud).mockClear();
  await (await mayaInKickers()).sendMessage({ text: 'Nets are up.' });
  // The message must have reached the client before the checks that follow, or "not read aloud"
  // would hold merely because nothing had come.
  await until(() => expect(his?.state.messages.at(-1)?.text).toBe('Nets are up.'));
  await standsOn('ViewPlayerInfo');
  // The count has gone from 0 to 1, so the channel below the other page did not mark the message
  // as read.
  expect(his?.countUnread()).toBe(1);
  expect(sayAloud).not.toHaveBeenCalled();
});

test('a message that could not be sent stays, and a press sends it once', async () => {
  await enterAs('player');
  // Blanks alone do not make a message.
  await type(INPUT, '  ');
  expect(isEnabled('Send')).toBe(false);
  // One letter above the limit of 5,000. Send must then leave the text in the field, which the
  // length check shows.
  await type(INPUT, 'o'.repeat(5001));
  await sees('A message can hold up to 5,000 letters.');
  await press('Send');
  expect(field(INPUT).value).toHaveLength(5001);
  testServer.cut(MESSAGE, 2);
  await type(INPUT, 'On my way');
  // The second press comes while the first is being dealt with. The count of one at the end would
  // show a copy from here as well as one from the later retry.
  pressTwice('Send');
  await sees('Message failed - try again');
  expect(sayAloud).toHaveBeenLastCalledWith('Message failed - try again');
  expect(field(INPUT).value).toBe('');

  // The press goes to the failed message's own text, which also starts the retry.
  await press(await sees('On my way'));
  await seesNo('Message failed - try again');
  expect((await storedChat()).messages.filter(({ text }) => text === 'On my way')).toHaveLength(1);
});

test('a message with a file that still uploads stands in the list, takes no later words with it, and goes out', async () => {
  await enterAs('player');
  testServer.fail(UPLOAD);
  await attach('rules.txt');
  await sees(/could not be uploaded/);
  // With a failed upload, Send must not let the message out. The check for no calls comes after
  // another file has been added and removed, so a late request would be noticed too.
  await press('Send');
  await attach('spare.txt');
  await press('Remove spare.txt');
  expect(testServer.calls(MESSAGE)).toHaveLength(0);

  // Keeps the upload open until `release`, so that the message can be sent while its file is still
  // under way.
  const upload = testServer.hold(UPLOAD);
  await press('Upload rules.txt again');
  await type(INPUT, 'Read this');
  await press('Send');
  await sees('Sending ...');
  expect(field(INPUT).value).toBe('');
  // These words belong to the next draft. The stored text must be exactly "Read this", without
  // them.
  await type(INPUT, 'And then we co');
  // Leaves the screen before the upload ends, so the message has to go out without the screen that
  // sent it.
  await back();
  upload.release();
  await until(async () =>
    expect((await storedChat()).messages.at(-1)).toMatchObject({
      text: 'Read this',
      attachments: [{ title: 'rules.txt' }],
    }),
  );
});

test('a failed message, a draft and its files are there after a restart, and go at the sign-out', async () => {
  const { stop } = await enterAs('player');
  testServer.cut(MESSAGE, 2);
  await type(INPUT, 'On my way');
  await press('Send');
  await sees('Message failed - try again');
  await attach('rules.txt');
  await type(INPUT, 'Half a sentence');
  // Used twice: after a return through the inbox, and after a restart of the app.
  const isAsBefore = async () => {
    await sees('On my way');
    await sees('Message failed - try again');
    expect(field(INPUT).value).toBe('Half a sentence');
    expect(control('Remove rules.txt')).toBeTruthy();
  };
  await back();
  await press(/^Chat/);
  await press(/Message failed/);
  await isAsBefore();

  // Takes down the page and stops the app, but leaves local storage alone. The second start has to
  // get the message, the draft and the file from there.
  cleanup();
  stop();
  const { store } = await enterAs('player');
  await isAsBefore();
  await press('Message failed - try again');
  await until(async () => expect((await storedChat()).messages.at(-1)?.text).toBe('On my way'));

  await act(async () => store.dispatch(SignOutRequest()));
  // The sign-out starts work that goes on after the dispatch, and storage may be read only once
  // that is done.
  await allHeard();
  // Searches the whole storage, so it does not matter under which key a draft would be left.
  expect(JSON.stringify(localStorage)).not.toContain('Half a sentence');
});

test('old messages stay readable: without an author, a text, a list of reactions, or with an unknown attachment', async () => {
  // This is the server's own list, so what is pushed here is part of the history that the app
  // loads.
  const messages = (await storedChat()).messages;
  const last = messages.at(-1);
  if (!last) throw new Error('The channel is empty.');
  // Gives the message a reaction, while the rewrite below takes away the list of reactions. The
  // two copies made from `last` share the same `reactions` array.
  last.reactions.push({ type: 'like', userId: PLAYER, created_at: last.created_at });
  messages.push({
    ...last,
    id: 'recording',
    text: '',
    attachments: [{ type: 'voice', asset_url: 'https://a.test/1.aac' }],
  });
  messages.push({ ...last, id: 'nothing', text: '' });
  // The function given to `JSON.parse` sees each value in the answer, the inner ones first, and
  // what it returns takes the value's place. It also gets strings, numbers and null, hence the
  // `?.` before `id`.
  testServer.rewrite = (body) =>
    JSON.parse(JSON.stringify(body), (name, value) => {
      if (name === 'latest_reactions') return null;
      return value?.id === 'nothing' ? { ...value, user: null } : value;
    });
  await enterAs('player');
  await sees(last.text);
  expect(control(/^Attachment/)).toBeTruthy();
  await sees('Unnamed User');
  await sees('Empty message...');
});

test('a refused camera leads to the settings', async () => {
  await enterAs('player');
  // Refuses only the next call.
  vi.mocked(takePhoto).mockRejectedValueOnce(new AccessRefused('E_NO_CAMERA_PERMISSION'));
  await press('Attach');
  await press('Camera');
  await sees('You need to grant QUORVEL access to your camera in order to send photos.');
});

test('a picture that the chat service refuses arrives as a file that can be opened', async () => {
  await enterAs('player');
  // The picker gives no name, so the "photo.avif" expected below does not come from it.
  vi.mocked(pickPhotos).mockResolvedValueOnce([{ path: 'data:image/avif,ftyp', mime: 'image/avif' }]);
  await press('Attach');
  await press('Photo Library');
  await press('Send');
  await sees('photo.avif');
});

test('the viewer opens on the picture that was pressed', async () => {
  // Each address carries the picture's position, so the third picture must be "3.png".
  const pictures = [1, 2, 3, 4, 5].map((number) => ({ type: 'image', image_url: `https://a.test/${number}.png` }));
  await (await mayaInKickers()).sendMessage({ text: '', attachments: pictures });
  await enterAs('player');
  await sees('+ 2 more');
  await press('Show photo 3 of 5');
  await sees('3 / 5');
  // The counter could say 3 while another picture is shown, so the address is checked as well.
  expect(screen.getByAltText('Photo').getAttribute('src')).toBe('https://a.test/3.png');
});

test("a group's admin deletes the messages of others, but not in the next group's channel", async () => {
  const other = await storedChat(`group-${ARROYO}`);
  // Makes Maya a plain member of the second channel. Her rights as an admin in the first must not
  // follow her there.
  other.members.push({ userId: ORGANISER, readUntil: new Date().toISOString() });
  const { enter } = await enterAs('organiser');
  expect(await actionsOn('Water polo it is.')).toEqual(['Reply', 'Copy Message', 'Delete Message']);
  await press('Delete Message');
  await press('Delete');
  await sees('This message was deleted ...');
  // Leaves a draft in the first channel. The field must be empty in the second, as a draft belongs
  // to its channel.
  await type(INPUT, 'For the Kickers only');

  await enter(`group-${ARROYO}`);
  expect(await actionsOn('Out, sorry. Wedding.')).toEqual(['Reply', 'Copy Message']);
  await press('Reply');
  await seesNo('Copy Message');
  expect(field(INPUT).value).toBe('');
});

test('with a new client the channel goes on, and keeps what is typed', async () => {
  const { store, client } = await enterAs('player');
  await type(INPUT, 'Half a sentence');
  const first = client();
  // `void` makes the callback return nothing, so `act` does not take the result for a promise to
  // wait for.
  act(() => void store.dispatch(action(CONNECT_CHATSERVER_REQUEST)));
  await until(() => expect(client()).not.toBe(first));

  // Sent after the change of clients, so it can appear only if the open screen listens to the new
  // one.
  await (await mayaInKickers()).sendMessage({ text: 'Nets are up.' });
  await sees('Nets are up.');
  expect(field(INPUT).value).toBe('Half a sentence');
});

test('the chat on show keeps its messages through an outage, however many were missed', async () => {
  const channel = await storedChat();
  fillHistory(channel, 60);
  // `splice` cuts the list after the first 30 messages and returns the rest, which the app
  // therefore does not see when it opens the channel.
  const missed = channel.messages.splice(30);
  const { client } = await enterAs('player');
  await sees(/^30\. /);
  const shown = () => client()?.channel('messaging', KICKERS_CHAT).state.messages;
  const oldest = shown()?.[0];
  // Put straight into the server's list and not sent, so the client has to fetch them after the
  // outage.
  channel.messages.push(...missed);
  await testServer.cutChat();
  await sees(/^60\. /);
  // `toBe` asks for the same object: the list must have grown at its end, not been replaced by a
  // newly loaded one.
  expect(shown()?.[0]).toBe(oldest);
});

test('leaving asks first, tells a failure without the request, and ends on the page below', async () => {
  await enterAs('player');
  const leave = async () => {
    await press('Info');
    await press('Leave Chat');
    await press('Leave');
  };
  // Only the first attempt fails. The dialog must show the server's message and nothing of the
  // request, and the second attempt goes through.
  testServer.fail(CHANGE, 500, { message: 'Not now.' });
  await leave();
  await sees("Can't leave this channel Not now.");
  await press('OK');

  await leave();
  await standsOn('HomeScreen');
  expect(await memberIds()).not.toContain(PLAYER);
});

test('somebody who is removed meanwhile is told, and can only read until they are added again', async () => {
  await enterAs('player');
  await sees('Water polo it is.');
  const hers = await mayaInKickers();
  await hers.removeMembers([String(PLAYER)]);
  await sees('You are no longer in this chat.');
  // `queryByLabelText` returns null where `getByLabelText` would throw, so it suits a check for
  // absence.
  expect(screen.queryByLabelText(INPUT)).toBeNull();
  expect(isEnabled('Info')).toBe(false);
  expect(await actionsOn('Water polo it is.')).toEqual(['Copy Message']);
  expect(screen.queryByLabelText(/^React with/)).toBeNull();
  // Closes the sheet, which `actionsOn` has left open.
  await press('Copy Message');

  // Sent while the player is out of the channel. It must be there once he is back, so the messages
  // missed in between have to be loaded.
  await hers.sendMessage({ text: 'Where is Leo?' });
  await hers.addMembers([String(PLAYER)]);
  await seesNo('You are no longer in this chat.');
  await sees('Where is Leo?');
  expect(field(INPUT)).toBeTruthy();
  expect(isEnabled('Info')).toBe(true);
});

test('in a chat of two each deletes only their own messages, and whoever began it may leave', async () => {
  // A chat of two has no admin who could delete for others: the same person is refused on one
  // message and allowed on the other.
  await enterAs('parent', 'private-1-3');
  expect(await actionsOn('Of course! Second half is hers.')).toEqual(['Reply', 'Copy Message']);
  await press('Copy Message');
  expect(await actionsOn('You just made somebody very happy.')).toContain('Delete Message');
  await press('Copy Message');
  await press('Info');
  await press('Leave Chat');
  await press('Leave');
  await standsOn('HomeScreen');
});

test('the creator of a chat invites and removes, and leaves it last', async () => {
  await enterAs('organiser', 'chat-955');
  await press('Info');
  await sees('Invite Members');
  // At this point others are still in the chat and Maya is its only admin, so she is refused. Once
  // the loop below has removed them, the same wish succeeds.
  await press('Leave Chat');
  await sees("You can't leave the channel when you are the only admin.");
  await press('OK');

  await press('Info');
  await press('View Members');
  for (const name of ['Dana Whitfield', 'Sam Okafor', 'Andre Baptiste']) {
    await press(`Options for ${name}`);
    await press('Remove Member');
    await press('Remove');
    // Waits until the row is gone, so that the next round does not start on a list that is about
    // to change.
    await seesNo(`Options for ${name}`);
  }
  await press('Options for Maya Torres');
  await press('Leave Channel');
  await press('Leave');
  await standsOn('HomeScreen');
});

test('where the service allows little, an admin is not offered it, and leaves with the help of the back end', async () => {
  // Empties both lists of rights in every answer, the one for the user and the one in the
  // channel's configuration. The spread keeps the other settings, such as those for replies.
  testServer.rewrite = (body) =>
    JSON.parse(JSON.stringify(body), (name, value) => {
      if (name === 'own_capabilities') return [];
      return name === 'config' ? { ...value, capabilities: [] } : value;
    });
  await enterAs('organiser');
  expect(await actionsOn('Water polo it is.')).toEqual(['Reply', 'Copy Message']);
  await press('Copy Message');
  await press('Info');
  await press('View Members');
  await press('Options for Sam Okafor');
  await sees('Send Message');
  expect(screen.queryByText('Remove Member')).toBeNull();
  await press('Cancel');

  // The chat service now refuses the change itself. Maya must still be gone from the stored
  // members at the end, so the app has to take another way.
  testServer.fail(CHANGE, 403);
  await press('Options for Maya Torres');
  await press('Leave Channel');
  await press('Leave');
  await standsOn('HomeScreen');
  expect(await memberIds()).not.toContain(ORGANISER);
});

test("a group's admin removes members, and may leave its chat while another admin stays", async () => {
  await enterAs('organiser');
  // Stops before the confirmation, because the answer to this press differs: first a question,
  // later a refusal.
  const pressLeave = async () => {
    await press('Info');
    await press('Leave Chat');
  };
  await pressLeave();
  await sees('Do you really want to leave the group channel?');
  await press('Cancel');

  await press('Info');
  await press('View Members');
  await press('Options for Sam Okafor');
  await press('Remove Member');
  await sees('Do you really want to remove Sam Okafor from the group channel?');
  await press('Remove');
  // With Sam removed no other admin is left, so leaving is refused, both from the list of members
  // and from the channel's own sheet.
  await press('Options for Maya Torres');
  await press('Leave Channel');
  await sees('Cant leave channel');
  await press('OK');
  await press('Back');
  await pressLeave();
  await sees('Cant leave channel');
  expect(await memberIds()).toContain(ORGANISER);
});

test('the last admin of a group stays in its chat, also while the admins are still being read', async () => {
  const kickers = await storedChat();
  // Keeps Maya and one ordinary member, so there is somebody to leave behind but no second admin.
  kickers.members = kickers.members.filter(({ userId }) => [ORGANISER, PLAYER].includes(userId));
  // Holds back the answer about the group's admins, so that "Leave Chat" is pressed before the app
  // knows them. The app must not ask for confirmation until `release` lets the answer through.
  const reading = testServer.hold(/GET .*members\?.*roles/);
  const { enter } = await enterAs('organiser');
  await press('Info');
  await press('Leave Chat');
  await seesNo('Do you really want to leave the group channel?');
  reading.release();
  await sees('Cant leave channel');
  await press('OK');

  // Whoever is no longer in the group has to get out.
  testServer.fail(/GET .*members\?.*roles/, 403, '', Number.POSITIVE_INFINITY);
  // Goes back and enters again, so that the channel screen opens anew while the group's members
  // can no longer be read. An unreadable list must lead to the question, not to the refusal.
  await back();
  await enter(KICKERS_CHAT);
  await press('Info');
  await press('Leave Chat');
  await sees('Do you really want to leave the group channel?');
});
