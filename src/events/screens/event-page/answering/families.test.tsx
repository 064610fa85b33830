// @vitest-environment happy-dom
import { askAs } from '@server/testing/ask';
import { answersTo } from '@server/world/events';
import { membersOf } from '@server/world/members';
import { PARENT } from '@server/world/people';
import { act, cleanup } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { EEventType, ERole, ERSVPStatus, EventPaymentType } from '@/foundation/enums';
import type { PagedList } from '@/foundation/http/paged-list';
import type { MemberInfo } from '@/members/records';
import { back, control, isEnabled, open, openAppAs, press, sees, seesNo, standsOn } from '@/shell/testing/open-app';
import type { EventInfo } from '../../../records';
import { EventService } from '../../../service';
import { openEvent } from '../../../shared/open-event';
import { confirmGoing, hasAnswered, nextWeeks, pickup, prepareEvents, visit, world } from '../../../testing/event-page';

beforeEach(prepareEvents);

test('a parent answers for each member apart, and is asked before an answer is taken back', async () => {
  const clinic = nextWeeks('Finishing clinic');
  // Clearing the clinic's answers makes the counts exact: "Participants (2)" can then mean only
  // Dana and Theo, and nobody who was in the test world before.
  world.rsvps = world.rsvps.filter(({ eventId }) => eventId !== clinic.id);
  await visit('parent', clinic);
  await confirmGoing();
  await press('RSVP as Dana Whitfield');
  await press('Theo Whitfield');
  await press('Done');
  await confirmGoing();
  await sees('Participants (2)');

  // The page answers for Theo by now, so only his place is given back. Dana's answer is a record
  // of its own and stays, which takes the count from 2 to 1.
  await press('Not going');
  await sees('Change your status?');
  await press('Ok');
  await sees('You are not going.');
  await sees('Participants (1)');
});

test('who views the group as one of the family answers its events as that person, and the sheet names everybody', async () => {
  const clinic = nextWeeks('Finishing clinic');
  // A name that isn't found becomes 0, which only satisfies the types. 0 is also the id of an
  // attendee who is no member, so a missing child would make the later expectations fail.
  const [dana = 0, theo = 0] = ['Dana', 'Theo'].map(
    (name) => membersOf(world, clinic.groupId).find(({ firstName }) => firstName === name)?.id,
  );
  world.rsvps = world.rsvps.filter(({ eventId }) => eventId !== clinic.id);
  // Dana's answer is there to mislead. Without a wanted member, `firstToAnswer` may pick the
  // person whose answer the event's row shows, so only the choice made in the group can bring the
  // page to Theo.
  hasAnswered(ERSVPStatus.NotGoing, { userId: PARENT, memberId: dana }, clinic);
  await openAppAs('parent');
  await open('GroupHome', { groupId: clinic.groupId });
  await press('View as Dana Whitfield');
  await press('Theo Whitfield');
  await press('Done');
  await open('EventPage', { eventInfo: { id: clinic.id } });
  // "Going?" with the question mark belongs to somebody without an answer. Dana has declined, and
  // her button reads "Going", so this press also proves that the page speaks for Theo.
  await press('Going?');
  await sees('Theo Whitfield');
  await press('Confirm');
  await sees('You are going.');
  // Dana's seeded answer comes first and is untouched, and Theo's is added behind it. One id here
  // would mean that his answer had replaced hers.
  expect(answersTo(world, clinic.id).map(({ memberId }) => memberId)).toEqual([dana, theo]);

  await press('RSVP as Theo Whitfield');
  await press('Dana Whitfield');
  await press('Done');
  await press('Going');
  await sees('RSVP as');
  await sees('Dana Whitfield');
});

test('an invitation of a child is answered for the child', async () => {
  const lesson = nextWeeks('Shooting, one on one');
  const theo = membersOf(world, lesson.groupId).find(({ firstName }) => firstName === 'Theo')?.id ?? null;
  world.rsvps = world.rsvps.filter(({ eventId }) => eventId !== lesson.id);
  // `invitedAmong` keeps those of the family for whom `ownAnswerOf` finds an answer. With this
  // single invitation that is Theo alone, which is why the chooser below must not list Dana.
  hasAnswered(ERSVPStatus.Waiting, { userId: PARENT, memberId: theo }, lesson);
  await visit('parent', lesson);
  await press('Going');
  await sees('Theo Whitfield');
  await press('Confirm');
  await sees('You are going.');
  // Exactly one record is expected: the answer has to replace the open invitation, and not stand
  // beside it.
  expect(answersTo(world, lesson.id)).toEqual([expect.objectContaining({ memberId: theo, rsvpStatus: 'Going' })]);
  await press('RSVP as Theo Whitfield');
  await sees('Theo Whitfield');
  await seesNo('Dana Whitfield');
});

test('the page speaks for whom its row does, and stays with that one after an answer', async () => {
  const clinic = nextWeeks('Finishing clinic');
  const [dana = 0, theo = 0] = ['Dana', 'Theo'].map(
    (name) => membersOf(world, clinic.groupId).find(({ firstName }) => firstName === name)?.id,
  );
  world.rsvps = world.rsvps.filter(({ eventId }) => eventId !== clinic.id);
  hasAnswered(ERSVPStatus.Waiting, { userId: PARENT, memberId: dana }, clinic);
  hasAnswered(ERSVPStatus.Going, { userId: PARENT, memberId: theo }, clinic);
  await openAppAs('parent');
  // The group is viewed as Dana then, whom nobody has chosen.
  await open('GroupHome', { groupId: clinic.groupId });
  // This default must not count as a wish. If it were passed on as the wanted member, the second
  // row below would open the page for Dana, although that row shows Theo's answer.
  await sees('View as Dana Whitfield');
  await back();
  // Opens the page the way a press on a row in a list does, and returns the status that the row
  // showed. If the clinic is not in the list, nothing opens and the result is undefined, so the
  // `toBe` that follows fails.
  const openRowOf = async (list: Promise<PagedList<EventInfo> | null>) => {
    const row = (await list)?.items.find(({ id }) => id === clinic.id);
    await act(async () => row && openEvent(row));
    return row?.rsvpStatus;
  };

  expect(await openRowOf(EventService.getEventsByMemberId(clinic.groupId, dana, true))).toBe('Waiting');
  await sees('You are on the waitlist.');
  control('RSVP as Dana Whitfield');
  await back();

  // The list for the whole family has one row for two answers, and it shows Theo's "Going" over
  // Dana's "Waiting". The page has to pick the person with that status, though Dana comes first in
  // the family.
  expect(await openRowOf(EventService.getEventsByUserId(PARENT, false))).toBe('Going');
  await sees('You are going.');
  // From here on the answers are "Waiting" for Dana and "NotGoing" for Theo. Choosing anew from
  // them could land on Dana, so the page has to keep the person it has just answered for.
  await press('Not going');
  await press('Ok');
  await sees('You are not going.');
  control('RSVP as Theo Whitfield');
});

test('an exempt child frees nobody else of the family', async () => {
  const clinic = nextWeeks('Finishing clinic');
  Object.assign(clinic, { paymentType: EventPaymentType.CardOnly });
  world.rsvps = world.rsvps.filter(({ eventId }) => eventId !== clinic.id);
  // Starting from no payments lets the lengths below count only what this test causes: 1 after
  // Dana, and still 1 after Theo.
  world.payments = [];
  const theo = membersOf(world, clinic.groupId).find(({ firstName }) => firstName === 'Theo')?.id;
  const membership = world.memberships.find(({ groupId, memberId }) => groupId === clinic.groupId && memberId === theo);
  // `hasMembership` is taken from each member's own roles. Theo gets the role and Dana doesn't, so
  // she pays although somebody in her family is exempt.
  Object.assign(membership ?? {}, { roles: [ERole.Membership] });
  await visit('parent', clinic);
  await press('Going?');
  await seesNo('You are exempt');
  await press('Confirm');
  await sees('You are going.');
  expect(world.payments).toHaveLength(1);

  await press('RSVP as Dana Whitfield');
  await press('Theo Whitfield');
  await press('Done');
  await press('Going?');
  await sees('You are exempt');
  await press('Confirm');
  await sees('You are going.');
  expect(world.payments).toHaveLength(1);
});

test('a parent whose child alone is in the group sees for whom it answers, and can come too', async () => {
  // A public event is what brings the parent in. `attendeesFor` finds only Theo among the members
  // and nobody who is the user in person, so it appends the user with id 0.
  const practice = Object.assign(nextWeeks('U10 practice'), { eventType: EEventType.PublicEvent });
  Object.assign(practice.options, { allowGuests: true, guests: 1 });
  world.rsvps = world.rsvps.filter(({ eventId }) => eventId !== practice.id);
  await visit('parent', practice);
  await press('Going?');
  await sees('RSVP as');
  await sees('Theo Whitfield');
  await press('Add a guest');
  await press('Confirm');
  await sees('1 guest');

  await press('RSVP as Theo Whitfield');
  await press('Dana Whitfield');
  await press('Done');
  await press('Going?');
  await sees('Dana Whitfield');
  await seesNo('Theo Whitfield');
  await press('Confirm');
  await sees('You are going.');
  const theo = membersOf(world, practice.groupId).find(({ firstName }) => firstName === 'Theo')?.id;
  const answers = world.rsvps.filter(({ eventId }) => eventId === practice.id);
  // The parent's answer is stored with `memberId` null, as id 0 stands for no membership. The
  // guest belongs to Theo's answer alone and must not be carried over to the next one.
  expect(answers.map(({ memberId, guests }) => [memberId, guests])).toEqual([
    [theo, 1],
    [null, 0],
  ]);
});

test('a child who has moved up a team keeps the place that is paid for, until the parent gives it back', async () => {
  const practice = nextWeeks('U10 practice');
  Object.assign(practice, { paymentType: EventPaymentType.CardOnly, product: pickup.product });
  // The id has to be read before the member is removed, because the lookup goes through the
  // group's current members.
  const theo = membersOf(world, practice.groupId).find(({ firstName }) => firstName === 'Theo')?.id;
  world.rsvps = world.rsvps.filter(({ eventId }) => eventId !== practice.id);
  await visit('parent', practice);
  await confirmGoing('Going');
  await sees('You are going.');
  await askAs('organiser', `DELETE 5.1/groups/${practice.groupId}/members/${theo}`);
  // The open page still knows Theo as a member. Taking it down and visiting again makes the app
  // work from what the server says after the removal.
  cleanup();

  await visit('parent', practice);
  // Theo is now known only through his answer, from which `attendeesFor` builds a former member.
  // In `barVariantOf`, his "Going" counts as a place and so gets past the rule that would offer
  // the parent to join.
  await sees('You are going.');
  control('RSVP as Theo Whitfield');
  await press('Not going');
  await press('Ok');
  await sees('You are not going.');
  await sees('No one is going yet.');
});

test('the screen that chooses a member hands back the one pressed last', async () => {
  await openAppAs('parent');
  // The index serves as the id, so Dana is 0 and Theo is 1. The screen must treat 0 as a real
  // choice too. The cast allows records with just these two fields.
  const myMemberItems = ['Dana', 'Theo'].map((fullName, id) => ({ id, fullName }) as MemberInfo);
  const setSelectedEventMemberItem = vi.fn();
  await open('ChooseRsvpMember', { myMemberItems, selectedEventMemberItem: null, setSelectedEventMemberItem });
  expect(isEnabled('Next')).toBe(false);
  await press('Dana');
  await press('Theo');
  await press('Next');
  await standsOn('HomeScreen');
  // A press on a name only marks it, and "Next" hands it over. Reporting each press would give two
  // calls here, the first of them with Dana.
  expect(setSelectedEventMemberItem).toHaveBeenCalledExactlyOnceWith(myMemberItems[1]);
});
