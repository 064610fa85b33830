import { testServer } from '@server/testing/server';
import { KICKERS } from '@server/world/groups';
import { memberIdOf } from '@server/world/members';
import { ORGANISER, PLAYER } from '@server/world/people';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { SignOutRequest } from '@/auth/actions';
import { EEventType, ERSVPStatus, EventPaymentType } from '@/foundation/enums';
import { goBack, navigate, popToTop } from '@/foundation/navigation/service';
import { getDeletedEventId } from '@/foundation/storage/deleted-event';
import { clearAuthTokens } from '@/foundation/storage/tokens';
import { type Action, action } from '@/foundation/store/actions';
import { allHeard } from '@/foundation/testing/under-way';
import { until } from '@/foundation/testing/until';
import { createAppStore } from '@/shell/store';
import { enter, launchFor, type RunningApp, run } from '@/shell/testing/running-app';
import * as does from '../actions';
import { EventService } from '../service';
import { draft } from '../testing/draft';

vi.mock('@/foundation/navigation/service', () => ({
  navigate: vi.fn(),
  popToTop: vi.fn(),
  goBack: vi.fn(),
  reset: vi.fn(),
  whenNavigable: () => Promise.resolve(),
}));

const ADMIN = memberIdOf(KICKERS, ORGANISER);

let app: RunningApp;
const state = () => app.store.getState();
const dispatch = (request: Action) => app.store.dispatch(request);
const opened = () => vi.mocked(navigate).mock.calls.map(([name]) => name);

const eventNamed = async (title: string) => (await testServer.world()).events.find((event) => event.title === title);

beforeEach(async () => {
  await testServer.reset();
  app = await launchFor('organiser');
});
afterEach(() => {
  app.stop();
  vi.useRealTimers();
  vi.clearAllMocks();
});

test('a new public event opens and can be shared', async () => {
  await run(app, does.dispatchCreateEvent(draft()));
  const event = await eventNamed('Night game');
  expect(popToTop).toHaveBeenCalledBefore(vi.mocked(navigate));
  expect(vi.mocked(navigate).mock.lastCall).toMatchObject(['EventPage', { eventInfo: { id: event?.id } }]);
  expect(state().common.shareModal).toMatchObject({ visible: true, tagText: 'Night game' });
  state().common.shareModal?.onPress?.();
  expect(vi.mocked(navigate).mock.lastCall).toMatchObject(['CreatePost', { event: { id: event?.id } }]);
});

test('the first event of a group opens, also where the answer names no others', async () => {
  testServer.rewrite = (body, { path }) => (/groups\/\d+\/events/.test(path) ? {} : body);
  await run(app, does.dispatchCreateEvent(draft()));
  expect(opened()).toEqual(['EventPage']);
});

test('an event that could not be made says so, and nothing opens', async () => {
  testServer.fail(/^POST .*\/events$/);
  await run(app, does.dispatchCreateEvent(draft()));
  expect(state().common.globalModal).toMatchObject({ visible: true, headerText: 'Error in creating event' });
  expect(opened()).toEqual([]);
});

test.each([
  ['nothing', /^$/],
  ['the mark that it was seen', /^POST .*\/members\//],
  ['the answer of its creator', /^POST .*\/rsvps/],
  ['reading it back', /^GET .*\/events\/\d+$/],
])('a private event that exists never looks as if it failed: what fails is %s', async (_what, call) => {
  testServer.fail(call);
  await run(app, does.dispatchCreateEvent(draft({ eventType: EEventType.PrivateEvent }), ADMIN));
  expect(opened()).toEqual(['EventPage', 'InviteMembers']);
  const event = { id: (await eventNamed('Night game'))?.id, group: { id: KICKERS } };
  expect(vi.mocked(navigate).mock.lastCall).toMatchObject(['InviteMembers', { event }]);
  expect(state().common.globalModal.visible).toBe(false);
});

test('an edited event is saved, and its page comes back', async () => {
  const id = await EventService.createEvent(draft());
  const original = await EventService.getEventById(id);
  await run(app, does.dispatchUpdateEvent(id, draft({ title: 'Day game' }), 0, original));
  expect(state().event.current).toMatchObject({ id, title: 'Day game' });
  expect(opened()).toEqual(['EventPage']);

  await run(app, does.dispatchUpdateEvent(id, draft({ title: ' ' }), 0, original));
  expect(state().common.globalModal).toMatchObject({ visible: true, error: { response: { status: 400 } } });
  expect(opened()).toEqual(['EventPage']);
});

test('a cancelled event stays, a deleted one goes, and a failure is told', async () => {
  const id = await EventService.createEvent(draft());
  testServer.fail(/^DELETE /);
  await run(app, does.dispatchCancelEvent(id, 'cancel', KICKERS, ADMIN));
  expect(state().common.globalModal.visible).toBe(true);
  expect(goBack).not.toHaveBeenCalled();

  await run(app, does.dispatchCancelEvent(id, 'cancel', KICKERS, ADMIN));
  expect(await eventNamed('Night game')).toMatchObject({ isCanceled: true });
  expect(await getDeletedEventId()).toBeNull();
  await run(app, does.dispatchCancelEvent(id, 'delete', KICKERS, ADMIN));
  expect(await eventNamed('Night game')).toBeUndefined();
  expect(await getDeletedEventId()).toBe(id);
  expect(goBack).toHaveBeenCalledTimes(2);
});

describe('when only the reply is lost', () => {
  const EVENTS = /^POST .*\/events$/;
  const saved = async () => (await testServer.world()).events.filter(({ title }) => title === 'Night game');

  test.each([EEventType.PublicEvent, EEventType.PrivateEvent])('%s: a new event opens', async (eventType) => {
    await EventService.createEvent(draft({ eventType }));
    testServer.loseAnswer(EVENTS);
    await run(app, does.dispatchCreateEvent(draft({ eventType }), ADMIN));
    const [older, event] = await saved();
    expect(older).toBeDefined();
    expect(vi.mocked(navigate).mock.calls[0]).toMatchObject(['EventPage', { eventInfo: { id: event?.id } }]);
    expect(await saved()).toHaveLength(2);
  });

  test.each<does.CancelType>(['cancel', 'delete'])('%s: the page of the event is left', async (cancelType) => {
    const id = await EventService.createEvent(draft());
    testServer.loseAnswer(/^DELETE /);
    await run(app, does.dispatchCancelEvent(id, cancelType, KICKERS, ADMIN));
    expect(goBack).toHaveBeenCalledOnce();
    expect(state().common.globalModal.visible).toBe(false);
  });
});

test('events near home are recommended, and stay when a later read fails', async () => {
  const loaded = () => until(() => expect(state().event.loadingEvents).toBe(false));
  dispatch(does.dispatchGetEvents());
  expect(state().event.loadingEvents).toBe(true);
  await loaded();
  const { items } = state().event;
  expect(items).toHaveLength(5);

  testServer.fail('/recommend');
  dispatch(does.dispatchGetEvents());
  await loaded();
  expect(state().event.items).toBe(items);

  app.stop();
  await clearAuthTokens();
  app = createAppStore();
  dispatch(does.dispatchGetEvents());
  expect(state().event.loadingEvents).toBe(false);
});

test('an answer that a card has paid for is among the user’s own', async () => {
  const product = { price: 1000, feeId: 1, isPlusFee: false, cash: 0 };
  const id = await EventService.createEvent(draft({ paymentType: EventPaymentType.CardOnly, product }));
  await enter(app, 'player');
  await EventService.createRsvpByUser(PLAYER, id, ERSVPStatus.Going, 0, 'card_2_4242');
  dispatch(action(does.GET_MY_RSVPS_REQUEST));
  await until(() => expect(state().event.myRsvps).not.toEqual([]));
  expect(state().event.myRsvps.find(({ eventId }) => eventId === id)).toMatchObject({
    rsvpStatus: 'Going',
    orderStatus: 'Succeeded',
  });
});

test('answers are asked for from this month on, and dropped when they come after the sign-out', async () => {
  vi.setSystemTime('2026-12-31T12:00:00');
  const late = testServer.holdAnswer('/rsvps/all');
  dispatch(action(does.GET_MY_RSVPS_REQUEST));
  await late.reached;
  expect(testServer.calls('/rsvps/all')[0]?.path).toContain('startYear=2026&startMonth=12');
  dispatch(SignOutRequest());
  await allHeard();
  late.release();
  await allHeard();
  expect(state().event.myRsvps).toEqual([]);
});
