// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { KICKERS } from '@server/world/groups';
import dayjs from 'dayjs';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { chatClientOf } from '@/chat/selectors';
import { until } from '@/foundation/testing/until';
import { returnToApp } from '@/user/testing/phone';
import { open, openAppAs, resetTestData, sees, seesNo } from './testing/open-app';

type App = Awaited<ReturnType<typeof openAppAs>>;

/**
 * Counts from the present at the time of the call, so the clock and the time zone have to be set
 * before.
 */
const tomorrowAt = (hour: number) => dayjs().add(1, 'day').hour(hour).startOf('hour').toISOString();

async function openEventOfTomorrow() {
  const world = await testServer.world();
  // With no answers in the world the player is still asked, which the case with Going? waits for.
  world.rsvps = [];
  const event = world.events.findLast(({ title }) => title === 'After-work pickup');
  if (!event) throw new Error('There is no such event.');
  Object.assign(event.schedule, { onStart: tomorrowAt(18), onEnd: tomorrowAt(20), timeZone: process.env.TZ });
  await open('EventPage', { eventInfo: { id: event.id } });
}

async function openChat({ store }: App) {
  // Reads the store anew on each attempt, since the client may be put there only some time after
  // the app has opened.
  const client = () => chatClientOf(store.getState());
  await until(() => expect(client()).not.toBeNull());
  const channel = client()?.channel('messaging', `group-${KICKERS}`);
  if (!channel) return;
  await open('Channel', { channel });
  await channel.sendMessage({ text: 'Same time, field 4' });
}

beforeEach(resetTestData);
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

// Nothing is read again meanwhile: what changes are the texts that tell of the time.
test.each<[string, (app: App) => Promise<unknown>, number, before: RegExp, after: RegExp]>([
  ['an event', openEventOfTomorrow, 1, /^TOMORROW 6 PM/, /^TODAY 6 PM/],
  ['an answer', openEventOfTomorrow, 2, /^Going\?$/, /^Past Event$/],
  ['a chat', openChat, 1, /^Today$/, /^Yesterday$/],
])('%s is told from the present when the user returns', async (_what, openIt, days, before, after) => {
  vi.stubEnv('TZ', 'America/Los_Angeles');
  // Only Date is faked, so real timers keep the waiting helpers going.
  vi.useFakeTimers({ toFake: ['Date'], now: dayjs().hour(12).toDate() });
  await openIt(await openAppAs('player'));
  await sees(before);
  // The clock starts at noon and the event lasts from 18:00 to 20:00 on the next day. One day on,
  // it is noon of the day itself, so the text says TODAY 6 PM; two days on, the event has ended
  // and is past.
  vi.setSystemTime(dayjs().add(days, 'day').toDate());
  await returnToApp();
  await sees(after);
  await seesNo(before);
});
