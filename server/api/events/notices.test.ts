import { addEvent } from '@server/testing/add-event';
import { askAs } from '@server/testing/ask';
import { testServer } from '@server/testing/server';
import type { StoredEvent } from '@server/world/events';
import { EASTSIDE } from '@server/world/groups';
import { memberIdOf } from '@server/world/members';
import { ORGANISER, PARENT } from '@server/world/people';
import type { World } from '@server/world/world';
import { beforeEach, describe, expect, test } from 'vitest';
import { EEventType, EventPaymentType } from '@/foundation/enums';

let world: World;
let event: StoredEvent;

beforeEach(async () => {
  await testServer.reset();
  world = await testServer.world();
  event = addEvent(world, {
    title: 'Cup',
    groupId: EASTSIDE,
    hostId: ORGANISER,
    eventType: EEventType.GroupEvent,
    paymentType: EventPaymentType.Free,
    product: undefined,
  });
  // Tuesday evening in Los Angeles, and Wednesday in UTC
  Object.assign(event.schedule, { onStart: '2040-01-04T02:00:00', onEnd: '2040-01-04T03:00:00' });
});

const lastNotice = (to: number) => world.notifications.findLast(({ userId }) => userId === to);
const going = { rsvpStatus: 'Going', guests: 0 };

describe.each([
  ['a parent in person', 'Dana', '{Dana Whitfield}', 'you', 'you are'],
  ['a child', 'Theo', '{Theo Whitfield}', '{Theo Whitfield}', '{Theo Whitfield} is'],
])('the notices about %s', (_who, firstName, name, who, whoIs) => {
  let memberId: number;
  const answer = (rsvpStatus = 'Going') =>
    askAs('parent', `POST 5.5/members/${memberId}/events/999/rsvps`, { rsvpStatus, guests: 0 });
  const setAsAdmin = (rsvpStatus: string) =>
    askAs('organiser', `POST 5.5/groups/${EASTSIDE}/events/999/rsvps`, { ...going, rsvpStatus, memberId });
  const toParent = (message: string) => ({ message, metaData: { eventId: 999, memberId } });

  beforeEach(() => {
    memberId = world.members.find((one) => one.userId === PARENT && one.firstName === firstName)?.id ?? 0;
  });

  test('tell the host who is going', async () => {
    await answer();
    expect(lastNotice(ORGANISER)?.message).toBe(`${name} is going to {Cup} on Tue, 3 Jan.`);
  });

  test('tell the host who waits, and the parent who has moved up', async () => {
    Object.assign(event.options, { hasParticipantLimit: true, participantLimit: 1, isFifoEnabled: true });
    const answers = `POST 5.5/members/${memberIdOf(EASTSIDE, ORGANISER)}/events/999/rsvps`;
    await askAs('organiser', answers, going);
    await answer();
    expect(lastNotice(ORGANISER)?.message).toBe(`${name} is on the waitlist of {Cup} on Tue, 3 Jan.`);
    await askAs('organiser', answers, { ...going, rsvpStatus: 'NotGoing' });
    expect(lastNotice(PARENT)).toMatchObject(
      toParent(`A place has become free: ${whoIs} going to {Cup} on Tue, 3 Jan.`),
    );
  });

  test('tell the parent whom an admin has put on the list', async () => {
    await setAsAdmin('Going');
    expect(lastNotice(PARENT)).toMatchObject(
      toParent(`{Maya Torres} has put ${who} on the list for {Cup} on Tue, 3 Jan.`),
    );
  });

  test('tell the parent who is invited', async () => {
    event.eventType = EEventType.PrivateEvent;
    await setAsAdmin('Waiting');
    expect(lastNotice(PARENT)).toMatchObject(toParent(`{Maya Torres} invited ${who} to {Cup} on Tue, 3 Jan.`));
  });
});
