// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { joinGroupChat } from '@server/world/chats';
import { ARROYO, KICKERS } from '@server/world/groups';
import { ORGANISER, PLAYER } from '@server/world/people';
import { act } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { Pressable, Text } from 'react-native';
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { catchReports } from '@/foundation/reporting/testing/provoked';
import { until } from '@/foundation/testing/until';
import { openAppAs, press, resetTestData, sees, seesNo, show } from '@/shell/testing/open-app';
import { dispatchConnectChatServer } from '../../actions';
import { ChannelList } from '../../components/channel-list/ChannelList';
import type { ChannelListViewProps } from '../../components/channel-list/ChannelListMessenger';
import { Chat, useChatContext } from '../../kit/Chat';
import { CHANNELS } from '../../testing/calls';
import { secondPerson } from '../../testing/second-person';
import { storedChat } from '../../testing/stored-chat';

const KICKERS_CHAT = `group-${KICKERS}`;
const LAST_IN_KICKERS = 'The city moves us to field 4. Same time.';
const EMPTY = 'You have no messages.';

beforeEach(resetTestData);

async function openInbox() {
  await openAppAs('player');
  await press(/^Chat/);
}

async function connected(email: string) {
  const client = await secondPerson(email);
  onTestFinished(() => client.disconnect());
  return client;
}

const AllGone = () => <Text>All gone</Text>;
const NoList = () => <Text>No list</Text>;
const ListOfIds = ({ channels }: ChannelListViewProps) => <Text>Listed: {channels.map(({ id }) => id).join(' ')}</Text>;
const ActiveChannel = () => <Text>Active: {useChatContext().channel?.id}</Text>;

/** The player's list with other inputs than the inbox gives it. */
async function showList(props: Partial<ComponentProps<typeof ChannelList>>) {
  await openAppAs('player');
  await show(
    <Chat client={await connected('player@quorvel.test')}>
      <ActiveChannel />
      <ChannelList onSelect={vi.fn()} {...props} />
    </Chat>,
  );
}

test('an empty inbox says so, and finds the channels that came while the connection was down', async () => {
  const world = await testServer.world();
  const channels = world.chatChannels;
  world.chatChannels = [];
  await openInbox();
  await sees(EMPTY);

  world.chatChannels = channels;
  await testServer.cutChat();
  await sees(LAST_IN_KICKERS);
  await seesNo(EMPTY);
});

test('a new channel that could not be read comes with the next visit', async () => {
  const kickers = await storedChat();
  kickers.members = kickers.members.filter(({ userId }) => userId !== PLAYER);
  await openInbox();
  await sees('Diego Salazar');
  const hers = (await connected('organiser@quorvel.test')).channel('messaging', KICKERS_CHAT);
  testServer.clear();
  testServer.fail(CHANNELS, 503, '', 2);
  await hers.addMembers([String(PLAYER)]);
  await until(() => expect(testServer.calls(CHANNELS)).toHaveLength(2));
  await press(/^Home/);
  await press(/^Chat/);
  await sees(LAST_IN_KICKERS);
});

test('an inbox that has failed comes back with "Refresh Chat"', async () => {
  await openAppAs('player');
  testServer.fail(CHANNELS);
  await press(/^Chat/);
  await sees('Refresh Chat');
  await seesNo(EMPTY);

  await press('Refresh Chat');
  await sees(LAST_IN_KICKERS);
});

test('the rows that are there outlast a failed reading, and a failed connection', async () => {
  const { store } = await openAppAs('player');
  await press(/^Chat/);
  await sees(LAST_IN_KICKERS);
  testServer.fail(CHANNELS);
  await press(/^Home/);
  await press(/^Chat/);
  await sees(LAST_IN_KICKERS);

  testServer.fail(/GET .*\/chat$/);
  await act(async () => store.dispatch(dispatchConnectChatServer()));
  await sees(LAST_IN_KICKERS);
});

test('a handler takes the place of what the list does at its event, and can steer the list', async () => {
  const onRemovedFromChannel = vi.fn();
  await showList({
    EmptyStateIndicator: AllGone,
    onRemovedFromChannel,
    onAddedToChannel: (list) => list.setChannels([]),
  });
  await sees(LAST_IN_KICKERS);
  const hers = (await connected('organiser@quorvel.test')).channel('messaging', KICKERS_CHAT);

  await hers.removeMembers([String(PLAYER)]);
  await until(() => expect(onRemovedFromChannel).toHaveBeenCalledOnce());
  expect(onRemovedFromChannel.mock.lastCall?.[0].channels.map(({ id }: { id: string }) => id)).toContain(KICKERS_CHAT);

  await hers.addMembers([String(PLAYER)]);
  await sees('All gone');
});

test('an answer that was on its way does not bring back a channel that the user has been removed from', async () => {
  await openAppAs('player');
  const hers = (await connected('organiser@quorvel.test')).channel('messaging', KICKERS_CHAT);
  const his = await connected('player@quorvel.test');
  const heard = vi.fn();
  his.on(({ type }) => heard(type));
  const answer = testServer.holdAnswer(CHANNELS);
  await show(
    <Chat client={his}>
      <ChannelList List={ListOfIds} onSelect={vi.fn()} />
    </Chat>,
  );
  await answer.reached;
  await hers.removeMembers([String(PLAYER)]);
  await until(() => expect(heard).toHaveBeenCalledWith('notification.removed_from_channel'));
  answer.release();
  const list = await sees(/^Listed: \S+/);
  await until(() => expect(list.textContent).not.toContain(KICKERS_CHAT));
});

test('a custom list component gets the page that was asked for, and its first channel becomes the active one', async () => {
  await showList({
    options: { limit: 1 },
    List: ListOfIds,
  });
  const { textContent } = await sees(/^Listed: \S+$/);
  await sees(textContent.replace('Listed', 'Active'));
});

const PagedIds = ({ channels, hasNextPage, refreshing, loadNextPage }: ChannelListViewProps) => (
  <Pressable onPress={loadNextPage} role="button">
    <Text>{`${refreshing ? 'Reading' : hasNextPage ? 'More after' : 'All'}: ${channels.map(({ id }) => id).join(' ')}`}</Text>
  </Pressable>
);

test.each(['hold', 'holdAnswer'] as const)(
  'no page loses or repeats a chat while others move and end (%s)',
  async (hold) => {
    const world = await testServer.world();
    const [sample] = world.chatChannels;
    const [message] = sample?.messages ?? [];
    if (!sample || !message) throw new Error('There is no sample chat.');
    const numbers = Array.from({ length: 100 }, (_, number) => number);
    world.chatChannels = numbers.map((number) => {
      const created_at = new Date(Date.now() - number * 60_000).toISOString();
      const members = [ORGANISER, PLAYER].map((userId) => ({ userId, readUntil: created_at }));
      const messages = [{ ...message, id: `m-${number}`, created_at }];
      return { ...sample, id: `chat-${number}`, createdBy: ORGANISER, members, messages };
    });
    const maya = await connected('organiser@quorvel.test');
    await showList({ List: PagedIds, options: { limit: 30 } });
    const rows = await sees(/^More after: chat-0 .* chat-29$/);

    const page = testServer[hold](CHANNELS);
    await press(rows);
    await page.reached;
    const left = [5, 20, 40];
    for (const number of left) await maya.channel('messaging', `chat-${number}`).removeMembers([String(PLAYER)]);
    const moved = [10, 80];
    for (const number of moved) await maya.channel('messaging', `chat-${number}`).sendMessage({ text: 'Hi' });
    page.release();

    await sees(/^More after: chat-80 chat-10 chat-0 /);
    const settled = () => sees(/^(More after|All): /);
    let all = await settled();
    for (; all.textContent?.startsWith('More'); all = await settled()) await press(all);
    const still = numbers.filter((number) => !left.includes(number) && !moved.includes(number));
    const wanted = [80, 10, ...still].map((number) => `chat-${number}`);
    expect(all.textContent).toBe(`All: ${wanted.join(' ')}`);
  },
);

test('a chat that has to be read first does not overtake one with a newer message', async () => {
  joinGroupChat(await testServer.world(), ARROYO, ORGANISER);
  const maya = await connected('organiser@quorvel.test');
  const write = (id: string) => maya.channel('messaging', id).sendMessage({ text: 'Hi' });
  await showList({ List: PagedIds, options: { limit: 2 } });
  await sees(`More after: private-1-2 ${KICKERS_CHAT}`);
  const reading = testServer.hold(CHANNELS);
  await write(`group-${ARROYO}`);
  await reading.reached;
  await write(KICKERS_CHAT);
  await sees(`More after: ${KICKERS_CHAT} private-1-2`);
  reading.release();
  await sees(`More after: ${KICKERS_CHAT} group-${ARROYO} private-1-2`);
});

test('a list that cannot be drawn says so, takes nothing else along, and is reported', async () => {
  const { report } = catchReports();
  const fault = new Error('No list.');
  await showList({
    List: () => {
      throw fault;
    },
    LoadingErrorIndicator: NoList,
  });
  await sees('No list');
  await sees(/^Active/);
  expect(report).toHaveBeenCalledExactlyOnceWith(fault);
});
