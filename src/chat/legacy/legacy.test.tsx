// @vitest-environment happy-dom

import { testServer } from '@server/testing/server';
import { KICKERS } from '@server/world/groups';
import { act, fireEvent, screen } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { until } from '@/foundation/testing/until';
import { copyText } from '@/platform/clipboard';
import { field, isEnabled, openAppAs, press, resetTestData, sees, seesNo, show, type } from '@/shell/testing/open-app';
import type { ChatMessageInfo } from '../records';
import { chatClientOf } from '../selectors';
import { ChannelScreen } from './ChannelScreen';
import { CustomChatInput } from './CustomChatInput';
import { getGroupStyles, getReadStates, insertDates, type ReadMarker } from './list-rules';
import { MessageListView } from './MessageList';
import { moderates, sheetEntries } from './message-rules';
import { sampleChannel, sampleClient } from './sample-chat';
import { ACITriggerSettings } from './suggestions';

// Vitest hoists this above the imports, so the app's own code gets the mocked clipboard too.
vi.mock('@/platform/clipboard');

const ana = { id: '1', name: 'Ana', image: '' };
/**
 * Takes the day first and the id later, so the tables below can list makers and let the test
 * number them. `more` is spread last and may override any field, even the user. The date is local
 * midnight, which keeps the calendar day the same in every time zone.
 */
const on =
  (day: number, more?: Partial<ChatMessageInfo>) =>
  (id: string): ChatMessageInfo => ({
    id,
    type: 'regular',
    text: '',
    attachments: [],
    user: ana,
    created_at: new Date(2021, 0, day).toISOString(),
    ...more,
  });
const deleted = { deleted_at: '2021-02-01' };
/**
 * Its date lies far after the messages, yet it must not start a new day: `insertDates` passes
 * markers on before it looks at dates.
 */
const marker = (id: string): ReadMarker => ({ id, type: 'message.read', user: ana, created_at: '2021-03-01' });

// The expected strings list the rows from top to bottom. With the marker, both neighbours share
// its user, so the run continues across it as top and bottom. The deleted message breaks the run
// for the one before it and stands alone itself.
test.each([
  ['one day', [on(4), on(4), on(4)], 'date top middle bottom'],
  ['a week apart', [on(4), on(11)], 'date single date single'],
  ['a new day after a deleted message', [on(4), on(4, deleted), on(5)], 'date single single date single'],
  ['no author', [on(4), on(4, { user: null }), on(4)], 'date single single single'],
  ['a read marker', [on(4), marker, on(4)], 'date top message.read bottom'],
  ['an attachment', [on(4), on(4, { attachments: [{ type: 'file' }] }), on(4)], 'date single single single'],
])('dates and runs: %s', (_, makers, expected) => {
  const entries = insertDates(makers.map((make, at) => make(String(at))));
  const styles = getGroupStyles(entries);
  // Messages appear by their group style, and rows without one by their type.
  expect(entries.map(({ id, type }) => styles[id]?.[0] ?? type.replace('message.date', 'date')).join(' ')).toBe(
    expected,
  );
});

// The messages date from the 4th and the 6th. An empty `last_read` is skipped, and the 3rd comes
// before both messages, so neither reader appears. The 5th lies after the first message only, and
// the 7th after both, which gives that reader the later one.
test('each reader stands at the last message before their reading', () => {
  const messages = [4, 6].map((day) => on(day, { updated_at: `2021-01-0${day}` })(`of the ${day}th`));
  const read = Object.fromEntries(
    ['', '2021-01-03', '2021-01-05', '2021-01-07'].map((last_read, id) => [
      id,
      { last_read, user: { ...ana, id: String(id) } },
    ]),
  );
  expect(getReadStates(messages, read)).toEqual({ 'of the 4th': [read[2]?.user], 'of the 6th': [read[3]?.user] });
});

// The tuple is built from the parameters of `moderates`, so a changed signature shows up as a type
// error here. An admin needs no membership, while a user needs the owner role or the moderator
// flag.
test.each<[...Parameters<typeof moderates>, boolean]>([
  ['user', undefined, false],
  ['user', { role: 'member' }, false],
  ['user', { role: 'member', is_moderator: true }, true],
  ['user', { role: 'owner' }, true],
  ['admin', undefined, true],
])('the role "%s" with %j in the channel moderates: %s', (role, member, expected) => {
  expect(moderates(role, member)).toBe(expected);
});

// In these rows an allowed 'edit' adds no entry. The sheet is empty whenever reactions are not
// allowed or are switched off, even if deleting is allowed.
test.each<[...Parameters<typeof sheetEntries>, string]>([
  [['edit', 'delete', 'reactions'], true, true, 'delete copy reactions'],
  [['edit', 'delete', 'reactions'], true, false, 'copy reactions'],
  [['edit', 'delete', 'reactions'], false, false, ''],
  [['delete', 'copy'], true, true, ''],
  [false, true, true, ''],
])('with %j allowed, reactions %s and the right to change %s the sheet offers "%s"', (allowed, reacts, may, sheet) => {
  expect(sheetEntries(allowed, reacts, may).join(' ')).toBe(sheet);
});

test('people are suggested whatever the case, and commands that begin with the query come first', () => {
  const settings = ACITriggerSettings({
    users: [{ id: '1', name: 'Dana' }, { id: '2', name: 'Bo' }, { id: 'an7' }],
    commands: ['giphy', 'anban', 'ban'].map((name) => ({ name, args: '', description: '' })),
    onMentionSelectItem: vi.fn(),
  });
  // 'AN' matches inside 'Dana'. The last user has no name, so the id is both searched and
  // inserted.
  expect(settings['@'].dataProvider('AN').map((user) => settings['@'].output(user).text)).toEqual(['@Dana', '@an7']);
  // 'anban' is listed before 'ban' and contains it, but 'ban' begins with the query and moves to
  // the front. 'giphy' drops out.
  expect(settings['/'].dataProvider('ban', '/ban').map(({ name }) => name)).toEqual(['ban', 'anban']);
  // The second argument is the whole text: a slash after other words suggests no commands.
  expect(settings['/'].dataProvider('ban', 'no /ban')).toEqual([]);
});

describe('on the screen', () => {
  // The tests send, delete and react, so each must start from fresh data.
  beforeEach(resetTestData);

  /** The Kickers' channel, with a way to the menu that its header would open. */
  async function showScreenAs(name: string) {
    const { store } = await openAppAs(name);
    // The client appears in the store some time after the app has opened, and the channel can only
    // be looked up then.
    await until(() => expect(chatClientOf(store.getState())).not.toBeNull());
    const channel = chatClientOf(store.getState())?.channel('messaging', `group-${KICKERS}`);
    if (!channel) throw new Error('The chat is not connected.');
    // Stands in for the route's parameters. The screen replaces `save` through `setParams`, and
    // `openMenu` reads it only when called, so it gets the screen's function and not this
    // placeholder.
    const params = { save: (): unknown => undefined };
    const navigation = { setParams: (more: object) => Object.assign(params, more) };
    await show(<ChannelScreen navigation={navigation} route={{ params: { channel } }} />);
    return { channel, openMenu: () => act(() => void params.save()) };
  }

  // Holds the mouse down while a fake clock runs for one second. The text is found before the
  // clock is replaced, and real timers return before the release, so that later waiting works
  // again.
  async function pressLong(text: string) {
    const target = await sees(text);
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    fireEvent.mouseDown(target);
    act(() => void vi.advanceTimersByTime(1000));
    vi.useRealTimers();
    fireEvent.mouseUp(target);
  }

  test('a message of the user is copied, reacted to and deleted from its sheet', async () => {
    const { channel } = await showScreenAs('player');
    vi.mocked(copyText).mockResolvedValue();
    await act(() => channel.sendMessage({ text: 'Bring the bibs' }));
    await pressLong('Bring the bibs');
    await press('Copy Message');
    expect(copyText).toHaveBeenCalledWith('Bring the bibs');
    await seesNo('Copy Message');

    await pressLong('Bring the bibs');
    await press('Add Reaction');
    // The first press adds the reaction and the second takes it back. The count then is undefined,
    // not 0.
    for (const count of [1, undefined]) {
      await press('React with wow');
      await until(() => expect(channel.state.messages.at(-1)?.reaction_counts?.wow).toBe(count));
    }
    await press('Close');

    await pressLong('Bring the bibs');
    await press('Delete Message');
    await sees('This message was deleted ...');
  });

  test('an avatar opens the member menu, and a leave that fails is told', async () => {
    const { openMenu } = await showScreenAs('player');
    // Waits for the messages, since the `getAllByRole` below does not wait.
    await sees('Water polo it is.');
    // Several avatars may carry the same name; any of them will do.
    fireEvent.click(screen.getAllByRole('button', { name: 'Maya Torres' })[0] as HTMLElement);
    await sees('View Player Info');
    await press('Cancel');

    // Set before the menu opens, so that the request to leave is the one that fails. The count at
    // the end shows that it was sent once and not repeated.
    testServer.fail(/DELETE .*members/);
    openMenu();
    await press('Leave Chat');
    await press('Leave');
    await sees(/^Can't leave this channel /);
    expect(testServer.calls(/DELETE .*groups.*members/)).toHaveLength(1);
  });

  test('an owner of the list hears what the buttons of an attachment have done to its message', async () => {
    // Both buttons share the name 'do', so their value alone tells them apart when the action is
    // sent as `{ do: value }`.
    const actions = ['shuffle', 'cancel'].map((value) => ({ name: 'do', value, text: value }));
    const message = on(4, { attachments: [{ type: 'giphy', actions }] })('found');
    const shuffled = { ...message, text: 'Another' };
    const props: ComponentProps<typeof MessageListView> = {
      client: sampleClient,
      channel: {
        ...sampleChannel,
        // An answer with a message leads to `updateMessage`, an answer of undefined to
        // `removeMessage`.
        sendAction: async (_id, action) => (action.do === 'shuffle' ? shuffled : undefined),
      },
      messages: [message, marker('marker')],
      updateMessage: vi.fn(),
      removeMessage: vi.fn(),
    };
    await openAppAs('player');
    await show(<MessageListView {...props} />);
    await press('shuffle');
    await press('cancel');
    // Expects the original message, not the shuffled one: the mocked `updateMessage` leaves the
    // props as they were, so the row still shows the first.
    await until(() => expect(props.removeMessage).toHaveBeenCalledExactlyOnceWith(message));
    expect(props.updateMessage).toHaveBeenCalledExactlyOnceWith(shuffled);
  });

  test('the input sends no blanks, and its switch puts the command before the text and takes it away', async () => {
    const [keystroke, sendMessage] = [vi.fn(), vi.fn()];
    await openAppAs('player');
    await show(<CustomChatInput channel={{ keystroke }} sendMessage={sendMessage} />);
    await type('Write a message', '  ');
    expect(isEnabled('Send')).toBe(false);
    await type('Write a message', '/giphy goal');
    // The text already begins with the command, so the first press takes it away. The second puts
    // it back, and the message is sent with it.
    await press('Giphy');
    expect(field('Write a message').value).toBe('goal');
    await press('Giphy');
    await press('Send');
    expect(sendMessage).toHaveBeenCalledExactlyOnceWith({ text: '/giphy goal' });
    expect(field('Write a message').value).toBe('');
    // One call for each time text was typed. Neither the switch nor sending adds any.
    expect(keystroke).toHaveBeenCalledTimes(2);
  });
});
