// @vitest-environment happy-dom

import { NavigationContainer } from '@react-navigation/native';
import { KICKERS } from '@server/world/groups';
import { fireEvent, render, within } from '@testing-library/react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { beforeEach, expect, onTestFinished, test } from 'vitest';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { until } from '@/foundation/testing/until';
import { firstDay, openAppAs, sees } from '@/shell/testing/open-app';
import { Channel } from '../kit/Channel';
import { Chat } from '../kit/Chat';
import { OverlayProvider } from '../kit/overlay/OverlayProvider';
import type { ChatMessageInfo } from '../records';
import { chatClientOf } from '../selectors';
import { secondPerson } from '../testing/second-person';
import { ChannelScreen } from './ChannelScreen';
import { getGroupStyles, insertDates } from './list-rules';
import { MessageList } from './MessageList';

beforeEach(firstDay);

test('the list follows a live channel through a new message and its deletion', async () => {
  const { store } = await openAppAs('player');
  const client = await secondPerson('organiser@quorvel.test');
  onTestFinished(() => client.disconnect());
  const channel = client.channel('messaging', `group-${KICKERS}`);
  await channel.watch();
  render(
    <Provider store={store}>
      <SafeAreaProvider>
        <OverlayProvider>
          <Chat client={client}>
            <Channel channel={channel}>
              <MessageList />
            </Channel>
          </Chat>
        </OverlayProvider>
      </SafeAreaProvider>
    </Provider>,
  );
  await channel.sendMessage({ text: 'Bring the bibs' });
  await sees('Bring the bibs');
  await client.deleteMessage(channel.state.messages.at(-1)?.id ?? '');
  await sees('This message was deleted ...');
});

const on =
  (day: number, more?: Partial<ChatMessageInfo>) =>
  (id: string): ChatMessageInfo => ({
    id,
    type: 'regular',
    text: '',
    attachments: [],
    user: { id: '1', name: 'Ana', image: '' },
    created_at: new Date(2021, 0, day).toISOString(),
    ...more,
  });
const deleted = { deleted_at: '2021-02-01' };

test.each([
  ['one day', [on(4), on(4), on(4)], 'date top middle bottom'],
  ['a week apart', [on(4), on(11)], 'date single date single'],
  ['a new day after a deleted message', [on(4), on(4, deleted), on(5)], 'date single single date single'],
  ['an attachment', [on(4), on(4, { attachments: [{ type: 'file' }] }), on(4)], 'date single single single'],
])('dates and runs: %s', (_, makers, expected) => {
  const entries = insertDates(makers.map((make, at) => make(String(at))));
  const styles = getGroupStyles(entries);
  expect(entries.map(({ id }) => styles[id]?.[0] ?? 'date').join(' ')).toBe(expected);
});

test('the screen draws its channel, and a press on an avatar opens the member menu', async () => {
  const { store } = await openAppAs('player');
  await until(() => expect(chatClientOf(store.getState())).not.toBeNull());
  const maya = await secondPerson('organiser@quorvel.test');
  onTestFinished(() => maya.disconnect());
  const channel = maya.channel('messaging', `group-${KICKERS}`);
  const props = { navigation: { setParams: () => undefined }, route: { params: { channel } } };
  const { container } = render(
    <Provider store={store}>
      <SafeAreaProvider>
        <NavigationContainer>
          <ChannelScreen {...(props as unknown as ScreenProps<'Channel'>)} />
        </NavigationContainer>
      </SafeAreaProvider>
    </Provider>,
  );
  await channel.sendMessage({ text: 'Bring the bibs' });
  await sees('Bring the bibs');
  const [avatar] = within(container).getAllByRole('button', { name: maya.user.name });
  if (avatar) fireEvent.click(avatar);
  await sees('View Player Info');
});
