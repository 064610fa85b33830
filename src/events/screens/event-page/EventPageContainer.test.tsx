// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { EASTSIDE_U12, groupById, KICKERS } from '@server/world/groups';
import { allMembersOf, memberIdOf, membershipOf } from '@server/world/members';
import { ORGANISER, PARENT, PLAYER } from '@server/world/people';
import { act, screen } from '@testing-library/react';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { EEventType, EGroupPrivacy, EMemberStatus, ERSVPStatus } from '@/foundation/enums';
import type { PagedList } from '@/foundation/http/paged-list';
import { ErrorReporter } from '@/foundation/reporting/error-reporter';
import { catchReports } from '@/foundation/reporting/testing/provoked';
import { allHeard, finishCalls } from '@/foundation/testing/under-way';
import { back, open, openAppAs, press, sees, seesNo, standsOn, type } from '@/shell/testing/open-app';
import { dispatchCancelEvent } from '../../actions';
import { EventService } from '../../service';
import { openEvent } from '../../shared/open-event';
import { FAILED, hasAnswered, nextWeeks, pickup, prepareEvents, visit, world } from '../../testing/event-page';

beforeEach(prepareEvents);
afterEach(() => void vi.restoreAllMocks());

test('the row behind the page says at once that the event was cancelled', async () => {
  const { store } = await openAppAs('organiser');
  await open('GroupSchedule', { info: { id: KICKERS } });
  await open('EventPage', { eventInfo: { id: pickup.id } });
  testServer.cut(/^GET .*\/events\?/, 9);
  const memberId = memberIdOf(KICKERS, ORGANISER);
  act(() => void store.dispatch(dispatchCancelEvent(pickup.id, 'cancel', KICKERS, memberId)));
  await sees('Event is cancelled');
});

test('an answer and a comment of a deleted person cost the page only themselves', async () => {
  catchReports();
  await openAppAs('organiser');
  const withoutFirst = <Item,>(page: PagedList<Item> | null) => ({
    ...page,
    items: page?.items.map((item, index) => (index === 0 ? { ...item, user: null, member: null } : item)),
  });
  const [answers, comments] = [
    await EventService.getRsvpsForEvent(pickup.id),
    await EventService.getEventComments(pickup.id, ORGANISER, 10),
  ];
  testServer.answer(/v5.5\/events\/\d+\/rsvps/, withoutFirst(answers), 9);
  testServer.answer(/^GET .*\/comments/, withoutFirst(comments), 9);
  await open('EventPage', { eventInfo: { id: pickup.id } });
  const other = comments.items[1]?.message ?? '';
  await sees(other);
  await press('See all');
  await standsOn('EventComment');
  await sees(other);
});

test('the reads of the page start together, and a member is marked once as having seen it', async () => {
  testServer.hold(new RegExp(`/events/${pickup.id}$`));
  await visit('player');
  expect(testServer.calls(`/${pickup.id}`)).toHaveLength(5);

  await finishCalls();
  await press('See all');
  await back();
  await allHeard();
  expect(testServer.calls(/^POST .*\/members\/\d+\/events\/\d+$/)).toHaveLength(1);
});

test('a page that is opened from a row needs one round trip, the bar included, and asks nothing twice', async () => {
  await openAppAs('player');
  const event = await EventService.getEventById(pickup.id);
  const before = testServer.calls(/^GET/).length;
  const reads = () => testServer.calls(/^GET/).slice(before);
  testServer.hold(new RegExp(`/events/${pickup.id}$`));
  await act(async () => openEvent(event));
  await standsOn('EventPage');
  await allHeard();
  expect(reads()).toHaveLength(6);

  await finishCalls();
  await sees('Going?');
  expect(reads()).toHaveLength(6);
});

test('a page that is opened again shows its event at once, but is answered only as the event stands now', async () => {
  await visit('player');
  await sees('Going?');
  await back();
  const reading = testServer.hold(new RegExp(`/events/${pickup.id}$`));
  await open('EventPage', { eventInfo: { id: pickup.id } });
  await sees(pickup.title);
  await seesNo('Going?');
  reading.release();
  await sees('Going?');
});

test.each([Number.NaN, 987_654])('there is no event %s', async (id) => {
  await visit('player', { id });
  await sees('Event not found');
});

test('for whoever is outside the group and not invited there is no private event', async () => {
  pickup.eventType = EEventType.PrivateEvent;
  await visit('parent');
  await sees('Event not found');
});

test('a page that cannot be drawn still has a way back', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  vi.spyOn(ErrorReporter, 'captureException').mockImplementation(() => undefined);
  await openAppAs('player');
  await open('EventPage', {} as never);
  await sees(FAILED);
  await press('Close');
  await standsOn('HomeScreen');
});

test('an event that cannot be reached does not pass for missing, and the next try also reads the membership', async () => {
  const { id } = nextWeeks('Alhambra Rangers');
  await openAppAs('organiser');
  testServer.fail(new RegExp(`/events/${id}$`));
  testServer.fail(/^GET .*\/members/);
  await open('EventPage', { eventInfo: { id, group: { id: EASTSIDE_U12 } } });
  await sees(FAILED);
  await seesNo('Event not found');
  await press('Try again');
  await sees('You are going.');
});

test('outsiders see nothing of the comments in a private group, whose members find them once they are let in', async () => {
  pickup.eventType = EEventType.GroupEvent;
  Object.assign(groupById(world, KICKERS) ?? {}, { groupPrivacy: EGroupPrivacy.Private });
  await visit('parent');
  await press('Join this group');
  await press('Ok');
  await sees('Pending');
  await seesNo(/comment|could not be/i);

  const [asked] = allMembersOf(world, KICKERS).filter(({ userId }) => userId === PARENT);
  Object.assign(membershipOf(world, KICKERS, asked?.id ?? 0) ?? {}, { status: EMemberStatus.Enabled });
  await open('GroupPage', { groupId: KICKERS });
  await back();
  await sees('Is there parking close to the field?');
  await press('Add Comment');
  await sees('Reply');
});

test('whoever was invited by mail joins a closed group from its event, and at once finds the comments', async () => {
  pickup.eventType = EEventType.GroupEvent;
  Object.assign(groupById(world, KICKERS) ?? {}, { groupPrivacy: EGroupPrivacy.Closed });
  const invited = world.members.find(({ id }) => id === memberIdOf(KICKERS, PLAYER));
  Object.assign(invited ?? {}, { userId: null });
  Object.assign(invited?.memberUsers[0] ?? {}, { email: 'parent@quorvel.test' });
  await visit('parent');
  await press('Join this group');
  await press('Ok');
  await sees('Is there parking close to the field?');
});

test('participants and comments that fail to load are not shown as empty', async () => {
  testServer.fail('status=Going');
  testServer.fail(/^GET .*\/comments/);
  await visit('player');
  await sees(/^Participants \([1-9]\d*\)$/);
  await seesNo('No one is going yet.');
  await seesNo('No comments yet.');
  await press('Try again');
  await sees('See all');
});

test('a comment that was on its way when its writer came back appears once it is stored', async () => {
  await visit('player');
  await press('Add Comment');
  const sending = testServer.hold(/^POST .*\/comments/);
  await type('Add a comment', 'Is there a tap?');
  await press('Reply');
  await press('Back');
  await standsOn('EventPage');
  await seesNo('Is there a tap?');
  sending.release();
  await sees('Is there a tap?');
});

test('a comment that was sent or deleted counts also where the page cannot be read again', async () => {
  await visit('player');
  await sees('Comments (4)');
  await press('Add Comment');
  const sending = testServer.hold(/^POST .*\/comments/);
  await type('Add a comment', 'Is there a tap?');
  await press('Reply');
  await press('Back');
  await sees('Comments (4)');
  testServer.fail(/^GET .*\/comments/);
  sending.release();
  await sees('Comments (5)');

  await press('See all');
  const row = (await sees('Is there a tap?')).closest<HTMLElement>('[data-testid="event-comment"]');
  await press('Comment menu', row ?? undefined);
  await press('Delete');
  await sees('Delete comment?');
  await press('Delete');
  await seesNo('Is there a tap?');
  testServer.fail(/^GET .*\/comments/);
  await press('Back');
  await sees('Comments (4)');
});

test('an open page says that its event is gone, and offers nothing', async () => {
  await visit('player');
  await sees('Going?');
  world.events = world.events.filter((event) => event !== pickup);
  await open('Settings');
  await back();
  await sees('Event not found');
  for (const text of ['Going?', 'Try again', 'After-work pickup']) await seesNo(text);
});

test.each([
  ['coach', 'Invite'],
  ['parent', undefined],
])('the %s is offered to invite to a private event: %s', async (person, invite) => {
  await visit(person, nextWeeks('Shooting, one on one'));
  await sees('Attendances (1)');
  if (!invite) return seesNo('Invite');
  await press(invite);
  await standsOn('InviteMembers');
});

test('an event without coordinates gives no directions', async () => {
  Object.assign(pickup.schedule.location, { latitude: null, longitude: null });
  await visit('player');
  await sees('Map');
  await seesNo('Directions');
});

describe('the menu', () => {
  const choose = async (entry: string) => {
    await press('More');
    await press(entry);
  };

  test('deletes an event only when it is known that nobody comes', async () => {
    world.rsvps = [];
    testServer.fail('status=Going');
    await visit('organiser');
    await choose('Delete');
    await sees('This event cannot be deleted when there are participants.');
    await press('Ok');

    await press('See all');
    await back();
    await choose('Delete');
    hasAnswered(ERSVPStatus.Going);
    await press('Delete Event');
    await sees(FAILED);
    await press('Ok');
    await choose('Delete');
    await sees('This event cannot be deleted when there are participants.');
    await press('Ok');

    world.rsvps = [];
    await press('See all');
    await back();
    await choose('Delete');
    await press('Delete Event');
    await standsOn('HomeScreen');
    expect(world.events).not.toContain(pickup);
  });

  test('deletes an event also where the answer that nobody comes has no page data', async () => {
    world.rsvps = [];
    testServer.answer('status=Going', { items: [] }, 9);
    await visit('organiser');
    await choose('Delete');
    await press('Delete Event');
    await standsOn('HomeScreen');
  });

  test.each([
    ['to come', '2090-03-07T18:00:00', false, 2],
    ['over', '2020-03-07T18:00:00', false, 1],
    ['canceled', '2090-03-07T18:00:00', true, 1],
  ])('calls off only an event that is to come and not yet canceled: %s', async (_, time, isCanceled, count) => {
    Object.assign(pickup, { isCanceled });
    Object.assign(pickup.schedule, { onStart: time, onEnd: time });
    await visit('organiser');
    await press('More');
    await sees('Edit');
    // One of them closes the menu.
    expect(screen.getAllByRole('button', { name: 'Cancel' })).toHaveLength(count);
  });

  test('offers a member only the report, which never passes for sent', async () => {
    await visit('player');
    await press('More');
    await seesNo('Edit');
    await press('Report this group');
    await press('Report');
    await sees(FAILED);
  });

  test('offers nothing before it is known who is asking', async () => {
    await openAppAs('organiser');
    testServer.hold(/^GET .*\/members/);
    await open('EventPage', { eventInfo: { id: pickup.id } });
    await press('More');
    await seesNo('Report this group');
    await finishCalls();
    await sees('Edit');
  });

  test('can be asked for again where the event is only known from an earlier visit', async () => {
    await visit('organiser');
    await back();
    testServer.fail(new RegExp(`/events/${pickup.id}$`));
    await open('EventPage', { eventInfo: { id: pickup.id } });
    await press('More');
    await sees('The menu could not be loaded.');
    await press('Try again', screen.getByRole('dialog'));
    await sees('Edit');
  });

  test('leads to the score, which takes digits only and outlasts a failure', async () => {
    const game = nextWeeks('Alhambra Rangers');
    await visit('organiser', game);
    await choose('Update Score');
    await type('Alhambra Rangers', '007');
    await type('Alhambra Rangers', '7.');
    await press('Overtime');
    testServer.fail(/^PUT .*competitions/);
    await press('Update');
    await sees('There was an error updating the scores. Please try again later.');
    await press('Ok');

    await press('Update');
    await standsOn('EventPage');
    expect(game.score).toEqual({ own: 0, opponent: 7, isOverTime: true });
  });
});
