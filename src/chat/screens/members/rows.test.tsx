// @vitest-environment happy-dom
import { KICKERS } from '@server/world/groups';
import { beforeEach, expect, test, vi } from 'vitest';
import { until } from '@/foundation/testing/until';
import { open, openAppAs, press, resetTestData, sees } from '@/shell/testing/open-app';
import { chatClientOf } from '../../selectors';

const drawn = vi.hoisted(() => vi.fn());

vi.mock(import('./ChatMemberItem'), async (load) => {
  const { ChatMemberItem } = await load();
  const Counted: typeof ChatMemberItem = (props) => {
    drawn();
    return <ChatMemberItem {...props} />;
  };
  return { ChatMemberItem: Counted };
});

beforeEach(resetTestData);

test('a channel of hundreds opens with the first rows, and the menu of one draws none anew', async () => {
  const { store } = await openAppAs('player');
  await until(() => expect(chatClientOf(store.getState())).not.toBeNull());
  const channel = chatClientOf(store.getState())?.channel('messaging', `group-${KICKERS}`);
  if (!channel) throw new Error('The chat is not connected.');
  const [member] = await channel.queryMembers();
  if (!member) throw new Error('The channel is empty.');
  const many = Array.from({ length: 300 }, (_, id) => ({
    ...member,
    user: { ...member.user, id: `${id}`, name: `P${id}` },
  }));
  vi.spyOn(channel, 'queryMembers').mockResolvedValue(many);

  await open('ChatMembers', { channel });
  await sees('P0');
  expect(drawn.mock.calls.length).toBeLessThan(100);
  drawn.mockClear();
  await press('Options for P0');
  await sees('Send Message');
  expect(drawn).not.toHaveBeenCalled();
});
