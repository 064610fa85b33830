// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { answersTo, type StoredEvent } from '@server/world/events';
import { EASTSIDE_U12, KICKERS } from '@server/world/groups';
import { membersOf } from '@server/world/members';
import { PLAYER } from '@server/world/people';
import type { World } from '@server/world/world';
import { act, screen } from '@testing-library/react';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { EEventType, ERSVPStatus, EventPaymentType } from '@/foundation/enums';
import { push } from '@/foundation/navigation/service';
import { setRedirectRoute } from '@/foundation/storage/redirect-route';
import { allHeard } from '@/foundation/testing/under-way';
import { keyValueStore } from '@/platform/key-value-store';
import {
  back,
  control,
  field,
  isEnabled,
  open,
  openAppAs,
  press,
  resetTestData,
  sees,
  seesNo,
  standsOn,
  type,
} from '@/shell/testing/open-app';
import { EventService } from '../service';

const { Going, NotGoing, Waiting } = ERSVPStatus;
const IS_FULL = /^You have reached the max number/;
const FAILED = /request cannot be completed at this time/;
/**
 * Creating and changing an answer differ in the HTTP method alone. The tests use these patterns
 * both to disturb the requests and to count them, for example to show that no second answer was
 * created.
 */
const CREATING = /^POST .*\/rsvps/;
const CHANGING = /^PUT .*\/rsvps/;

let world: World;
/** The organiser runs it; the player is a member of its group. */
let event: StoredEvent;

// The reset comes first, so that `world` and `event` belong to the fresh data. The tests then
// change these objects in place, which the server's later answers reflect without any request.
beforeEach(async () => {
  await resetTestData();
  world = await testServer.world();
  event = world.events.findLast(({ groupId }) => groupId === KICKERS) as StoredEvent;
});

/**
 * Takes the first row that contains the text, so "Comment 1" would also fit "Comment 10". The
 * error names the missing text, which a plain undefined would not.
 */
function rowOf(testId: string, text: string): HTMLElement {
  const row = screen.getAllByTestId(testId).find(({ textContent }) => textContent?.includes(text));
  if (!row) throw new Error(`No row says "${text}".`);
  return row;
}

describe('comments', () => {
  // Reads the numbers in the order on screen: "Comment 13" without its first 8 characters gives
  // 13. Comments typed during a test do not match the pattern and are left out.
  const shown = () => screen.getAllByText(/^Comment \d+$/).map(({ textContent }) => Number(textContent?.slice(8)));

  async function openThread(count: number) {
    // Written by the player, who may therefore delete them. The minute starts at 10 to keep two
    // digits, so up to 50 comments get valid times in the order of their ids.
    world.eventComments = Array.from({ length: count }, (_, index) => ({
      id: index + 1,
      eventId: event.id,
      userId: PLAYER,
      message: `Comment ${index + 1}`,
      onCreated: `2020-01-01T10:${10 + index}:00`,
      likedBy: [],
    }));
    const app = await openAppAs('player');
    await open('EventComment', { eventId: event.id });
    return app;
  }

  test('older ones go on top, and none is skipped after a deletion', async () => {
    await openThread(13);
    // Of 13 comments the newest ten are shown at first, the oldest of them on top.
    expect(shown()).toEqual([4, 5, 6, 7, 8, 9, 10, 11, 12, 13]);
    await press('Comment menu', rowOf('event-comment', 'Comment 8'));
    await seesNo('Report');
    await press('Delete');
    await sees('Delete comment?');
    // The first "Delete" is the menu's, this one belongs to the question.
    await press('Delete');
    await press('View more comments...');
    await press('View more comments...');
    await seesNo('View more comments...');
    // Twelve are left after the deletion. Skipping ten of those for a second page would pass over
    // Comment 3, which has moved up among the newest ten, and give only 2 and 1.
    expect(shown()).toEqual([1, 2, 3, 4, 5, 6, 7, 9, 10, 11, 12, 13]);
  });

  test('one that fails comes back into the bar, and asks for no review', async () => {
    const app = await openThread(0);
    testServer.fail(/^POST .*\/comments/);
    await type('Add a comment', 'See you there');
    await press('Reply');
    await sees(/comment could not be sent/);
    await press(/^ok$/i);
    await seesNo(/comment could not be sent/);
    expect(field('Add a comment').value).toBe('See you there');
    // Only a comment that was sent may lead to the request for an app review.
    expect(app.sent('SHOW_APP_REVIEW')).toHaveLength(0);
  });

  test('one that fails too late waits until the bar is free, or its writer comes back', async () => {
    await openThread(0);
    const sending = testServer.hold(/^POST .*\/comments/);
    testServer.fail(/^POST .*\/comments/, 500, '', 2);
    await type('Add a comment', 'Who brings a ball?');
    await press('Reply');
    await sees('Who brings a ball?');
    // Typed while the first comment is still on its way, so the bar is taken when that one fails
    // and must not be overwritten.
    await type('Add a comment', 'I do');
    sending.release();
    await press(/^ok$/i);
    await seesNo('Who brings a ball?');
    expect(field('Add a comment').value).toBe('I do');

    const sendingNext = testServer.hold(/^POST .*\/comments/);
    await press('Reply');
    expect(field('Add a comment').value).toBe('Who brings a ball?');
    await press('Back');
    sendingNext.release();
    await press(/^ok$/i);
    await open('EventComment', { eventId: event.id });
    expect(field('Add a comment').value).toBe('Who brings a ball?');
    await press('Reply');
    // Both failed texts have survived: as soon as the first leaves the bar, the second takes its
    // place.
    expect(field('Add a comment').value).toBe('I do');
  });

  test.each([
    ['the event', 1, /^GET .*\/events\/\d+$/],
    ['the event with its comments', 2, /^GET .*\/events\/\d+(\/comments.*)?$/],
  ])('they can be added after a second try where %s could not be read at first', async (_what, calls, reading) => {
    // The first pattern ends right after the event's id, so the comments still load and one
    // failure is enough. The second takes in the comments too, so both reads fail.
    testServer.fail(reading, 500, '', calls);
    await openThread(1);
    await press('Try again');
    await type('Add a comment', 'See you there');
  });

  test('one whose answer is lost is shown as sent', async () => {
    await openThread(1);
    testServer.loseAnswer(/^POST .*\/comments/);
    await type('Add a comment', 'See you there');
    await press('Reply');
    await sees('See you there');
    // If the text came back here, its writer would be likely to send the same comment twice.
    expect(field('Add a comment').value).toBe('');
  });

  test('one is gone also when the answer to its deletion is lost', async () => {
    await openThread(2);
    testServer.loseAnswer(/^DELETE .*\/comments/);
    await press('Comment menu', rowOf('event-comment', 'Comment 1'));
    await press('Delete');
    await sees('Delete comment?');
    await press('Delete');
    await seesNo('Comment 1');
    // "Ok" is the button of the failure message, so its absence shows that no error was reported.
    await seesNo('Ok');
  });

  test('a half-typed one waits for its writer without a question', async () => {
    await openThread(1);
    await type('Add a comment', 'See you');
    await press('Back');
    // Makes sure that the page has really gone before it is opened again. Otherwise the text might
    // just be that of the old page.
    await seesNo('Comment 1');
    await open('EventComment', { eventId: event.id });
    expect(field('Add a comment').value).toBe('See you');
  });

  test('one that fails comes back on the page on show alone', async () => {
    await openThread(1);
    // Puts a second page for the same event on top of the first, so two bars could claim the
    // failed text.
    await act(async () => push('EventComment', { eventId: event.id }));
    await type('Add a comment', 'See you');
    testServer.fail(/^POST .*\/comments/);
    await press('Reply');
    await press(/^ok$/i);
    expect(field('Add a comment').value).toBe('See you');
    await press('Reply');
    await sees('See you');
    await back();
    // This is the lower page. A copy of the text here would have been left over from the failure,
    // although the comment has been sent since.
    expect(field('Add a comment').value).toBe('');
  });

  test('a like that is quickly taken back leaves none', async () => {
    await openThread(1);
    // Holds back the first like, so that the second press comes while it is still under way.
    const held = testServer.hold(/^POST .*\/users\/.*\/comments/);
    await press('Like this comment');
    await press('Like this comment');
    held.release();
    await allHeard();
    // Looks at the server's data, because the screen could show no like while one was still
    // stored.
    expect(world.eventComments[0]?.likedBy).toEqual([]);
  });

  test('a like shows at once, and goes when it is refused', async () => {
    await openThread(1);
    const liking = /^POST .*\/users\/.*\/comments/;
    testServer.fail(liking);
    // The refusal is held back as well, which leaves time to see the count of 1 that the app shows
    // on its own.
    const held = testServer.hold(liking);
    await press('Like this comment');
    await sees('1');
    held.release();
    await seesNo('1');
  });

  test('have no bar while the event is unknown', async () => {
    // Fits the event's own address, with or without a query, but not the one of its comments,
    // which therefore still appear.
    testServer.fail(new RegExp(`^GET .*/events/${event.id}(\\?|$)`));
    await openThread(1);
    await sees('Comment 1');
    await seesNo('Reply');
  });

  test('can be written once the membership, which could not be read, is known', async () => {
    // Set before the app opens, so that the page never sees the event with another type.
    event.eventType = EEventType.PrivateEvent;
    testServer.fail(/^GET .*\/users\/.*\/members/);
    await openThread(1);
    await press('Try again');
    await sees('Reply');
  });

  // The first value has a known page with parameters that cannot be parsed, the second has valid
  // parameters for a page that does not exist.
  test.each(['EventPage-{broken', 'Nowhere-{}'])('are left by Back although "%s" is stored', async (stored) => {
    await openThread(1);
    await setRedirectRoute(stored);
    await press('Back');
    await seesNo('Comment 1');
  });

  test('are left by Back although the storage cannot be read', async () => {
    await openThread(1);
    // Only the next read is refused, so this has to follow the opening of the thread, whose own
    // reads could use it up.
    const get = vi.spyOn(keyValueStore, 'get').mockRejectedValueOnce(new Error('The storage is locked.'));
    await press('Back');
    await seesNo('Comment 1');
    get.mockRestore();
  });
});

describe('an admin', () => {
  const nameOf = (memberId: number | null | undefined) => {
    const member = membersOf(world, KICKERS).find(({ id }) => id === memberId);
    return `${member?.firstName} ${member?.lastName}`;
  };
  // Reads the server's data and not the screen. Undefined means that the member has no answer.
  const statusOf = (memberId: number | null | undefined) =>
    answersTo(world, event.id).find((answer) => answer.memberId === memberId)?.rsvpStatus;

  /** Leaves the event with one member's answer, and gives that member. */
  function onlyAnswer(rsvpStatus: ERSVPStatus) {
    // Replaces the answers of all events, not just of this one. The one that is left has a guest,
    // so it counts as two heads: "Going (2)". The id given back is the member's, not the answer's.
    const [, answer] = answersTo(world, event.id);
    world.rsvps = answer ? [{ ...answer, rsvpStatus, guests: 1 }] : [];
    return { id: answer?.memberId, name: nameOf(answer?.memberId) };
  }

  // Comes after a test has arranged its data, since the list is read on opening.
  async function openList() {
    await openAppAs('organiser');
    await open('ParticipantList', { details: { id: event.id } });
  }

  async function add(name: string) {
    await press('Add participants');
    // The people can be pressed only once their list has loaded.
    await sees('Members');
    await press(`Add ${name}`);
  }

  test('answers for a member who has not replied', async () => {
    event.eventType = EEventType.GroupEvent;
    const { id, name } = onlyAnswer(Going);
    // The answer served just to find a member. Without it that member is among those who have not
    // replied.
    world.rsvps = [];
    await openList();
    // The size of the group is read from the tab, so the test holds for any number of members: one
    // fewer is silent afterwards.
    const silent = Number(/\d+/.exec(control(/^Not replied/).textContent ?? ''));
    await press(/^Not replied/);
    await press(`Options for ${name}`);
    await press('Change status to Not Going');
    await sees(`Not replied (${silent - 1})`);
    await sees('Not Going (1)');
    expect(statusOf(id)).toBe(NotGoing);
  });

  test('acts on a member without an account, whose answer comes without a user', async () => {
    const { name } = onlyAnswer(Going);
    await openAppAs('organiser');
    const { items } = await EventService.getRsvpsForEvent(event.id);
    // Keeps the real answers but takes away the account, so the row can be found and changed only
    // through its member.
    testServer.answer('/rsvps?', { items: items.map((answer) => ({ ...answer, userId: null, user: null })) });
    await open('ParticipantList', { details: { id: event.id } });
    await press(`Options for ${name}`);
    await press('Change status to Not Going');
    await sees('Not Going (1)');
  });

  test('passes for nobody else when the membership could not be read, which the screen does again', async () => {
    testServer.fail(/^GET .*\/users\/.*\/members/);
    await openList();
    await sees('Your membership could not be loaded.');
    // Visiting another page and coming back is what makes the list read the membership again. No
    // button is pressed for it.
    await open('EventComment', { eventId: event.id });
    await back();
    await seesNo('Your membership could not be loaded.');
    await press('Add participants');
    await sees('Members');
  });

  test('keeps the guest editor through a failure, and the count follows', async () => {
    const { name } = onlyAnswer(Going);
    await openList();
    await press(`Options for ${name}`);
    await press('Edit guests');
    await press('Add a guest');
    // Set only now, when the editor is open with a count that has not been saved.
    testServer.fail(CHANGING);
    await press('Update');
    await sees(FAILED);
    await press('Ok');
    // No guest is added again before this second try, so the total of 3 (the player, the old guest
    // and the new one) shows that the editor kept its count.
    await press('Update');
    await sees('Going (3)');
    await seesNo('Edit Guest');
  });

  test('sees no guest for whom there was no place', async () => {
    const { name } = onlyAnswer(Going);
    await openList();
    await press(`Options for ${name}`);
    await press('Edit guests');
    await press('Add a guest');
    // The server reports a lack of places by answering a change with the status Waiting, not with
    // an error.
    testServer.answer(CHANGING, Waiting);
    await press('Update');
    await sees(IS_FULL);
    // Still the player and the one guest from before. The count must not include the guest who was
    // refused.
    await sees('Going (2)');
  });

  test('is told of a removal that fails', async () => {
    const { name } = onlyAnswer(Going);
    await openList();
    testServer.fail(/^DELETE .*\/rsvps/);
    await press(`Options for ${name}`);
    await press('Remove from event');
    await press('Remove');
    await sees(FAILED);
  });

  test('acts on a child under its own name, and a lost reply counts as done', async () => {
    event = world.events.findLast(({ groupId }) => groupId === EASTSIDE_U12) as StoredEvent;
    const rosa = membersOf(world, EASTSIDE_U12).find(({ firstName }) => firstName === 'Rosa');
    // Turns a stored answer into one for the child: `memberId` is Rosa's, while `userId` is that
    // of the account she belongs to. The row has to go by the member.
    world.rsvps = world.rsvps.slice(0, 1).map((answer) => {
      const child = { eventId: event.id, memberId: rosa?.id, userId: rosa?.userId ?? 0 };
      return { ...answer, ...child, rsvpStatus: Going };
    });
    await openList();
    await press('Options for Rosa Ortiz');
    await seesNo('Rafael Ortiz');
    await press('View Player Info');
    // The member's id has to be among the parameters, since the user's id alone would lead to the
    // account holder.
    expect(await standsOn('ViewPlayerInfo')).toMatchObject({ memberId: rosa?.id, groupId: EASTSIDE_U12 });
    await back();

    testServer.loseAnswer(/^DELETE .*\/rsvps/);
    await press('Options for Rosa Ortiz');
    await press('Remove from event');
    await sees(/remove Rosa Ortiz/);
    await press('Remove');
    await sees('No one is going yet.');
    // A removed member returns to those who have not replied, so that list has to be read again
    // too.
    await sees('Not replied (5)');
    await seesNo(FAILED);
  });

  test('changes the guests of nobody who has declined meanwhile', async () => {
    const { name } = onlyAnswer(Going);
    await openList();
    await press(`Options for ${name}`);
    await press('Edit guests');
    await press('Add a guest');
    const [answer] = world.rsvps;
    // Changes the answer behind the open editor. The fresh read before the update then finds
    // NotGoing where the row says Going, and nothing is sent.
    if (answer) answer.rsvpStatus = NotGoing;
    await press('Update');
    await sees(/has a new answer by now/);
    await sees('Not Going (1)');
  });

  test.each([
    ['Going', 'Change status to Going', Going],
    ['Not Going', 'Change status to Going', NotGoing],
    ['Going', 'Change status to Not Going', Going],
  ])('overrules no "%s" that was given after the list was read ("%s")', async (_, change, given) => {
    // On a private event those who have not replied do have an answer, with the status Waiting.
    // The test therefore covers the change of an answer and not the creation of one.
    event.eventType = EEventType.PrivateEvent;
    const { name } = onlyAnswer(Waiting);
    await openList();
    await press(/^Not replied/);
    await press(`Options for ${name}`);
    const [answer] = world.rsvps;
    // Given while the menu is already open, so the row still says Waiting.
    Object.assign(answer ?? {}, { rsvpStatus: given, guests: 2 });
    await press(change);
    // If the new answer is just what the admin wanted, there is nothing left to do and no message:
    // the list is only read again and shows 1 + 2 guests = 3.
    if (change !== `Change status to ${given}`) await sees(/has a new answer by now/);
    else await sees('Going (3)');
    expect(testServer.calls(CHANGING)).toEqual([]);
    // A change by the admin would have sent 0 guests, so the 2 that are left prove that the
    // person's own answer stands.
    expect(answer).toMatchObject({ rsvpStatus: given, guests: 2 });
  });

  test('answers for nobody who has just answered', async () => {
    event.eventType = EEventType.GroupEvent;
    const { name } = onlyAnswer(Going);
    // Kept aside to be put back later, as if the member had answered after the list was read.
    const answers = world.rsvps;
    world.rsvps = [];
    await openList();
    await press(/^Not replied/);
    await press(`Options for ${name}`);
    world.rsvps = answers;
    await press('Change status to Not Going');
    await sees(/has a new answer by now/);
    expect(testServer.calls(CREATING)).toEqual([]);
    await press('Ok');
    await sees('Going (2)');
    // The member has to leave this tab too, or the admin could try to answer for them again.
    await seesNo(`Options for ${name}`);
  });

  test('is told when the event is full', async () => {
    const { id, name } = onlyAnswer(NotGoing);
    const [answer] = world.rsvps;
    // One person with 5 guests takes all 6 places. The other id and the empty `memberId` keep this
    // answer apart from the member's own.
    if (answer) world.rsvps = [answer, { ...answer, id: 1, memberId: null, rsvpStatus: Going, guests: 5 }];
    Object.assign(event.options, { hasParticipantLimit: true, participantLimit: 6 });
    await openList();
    await press('Not Going (1)');
    await press(`Options for ${name}`);
    await press('Change status to Going');
    await sees(IS_FULL);
    expect(statusOf(id)).toBe(NotGoing);
  });

  test('is told that the event is full also of somebody who has not answered', async () => {
    const { id, name } = onlyAnswer(NotGoing);
    const [answer] = world.rsvps;
    // Here the only answer belongs to nobody in the group, so the named member counts as silent
    // while the event is full.
    if (answer) world.rsvps = [{ ...answer, memberId: null, userId: 0, rsvpStatus: Going, guests: 5 }];
    event.eventType = EEventType.GroupEvent;
    Object.assign(event.options, { hasParticipantLimit: true, participantLimit: 6 });
    await openList();
    await press(/^Not replied/);
    await press(`Options for ${name}`);
    await press('Change status to Going');
    await sees(IS_FULL);
    await press('Ok');
    // Tries the second way to the same goal, the page for adding participants, which has to give
    // the same reason.
    await add(name);
    await sees(IS_FULL);
    expect(statusOf(id)).toBeUndefined();
  });

  // The disturbances are functions because the table is built before `beforeEach` resets the
  // server. They run inside the test, after the list has loaded.
  test.each([
    ['fails', () => testServer.fail(CHANGING), 'Error in creating rsvp'],
    ['finds no place', () => testServer.answer(CHANGING, Waiting), IS_FULL],
  ])('adds no second answer when the change of the first %s', async (_, spoil, words) => {
    const { name } = onlyAnswer(NotGoing);
    await openList();
    spoil();
    await add(name);
    await sees(words);
    // The member already has an answer, which is to be changed. Creating one after the failure
    // would leave the member with two.
    expect(testServer.calls(CREATING)).toHaveLength(0);
  });

  test('adds a member whose answer has gone meanwhile, also where it cannot be read back', async () => {
    const { id, name } = onlyAnswer(NotGoing);
    await openList();
    // The answer goes after the list was read, so the app may still count on one that no longer
    // exists.
    world.rsvps = [];
    testServer.fail(/^GET .*\/rsvps\/\d+/);
    await add(name);
    await sees('Added');
    expect(statusOf(id)).toBe(Going);
  });

  test('invites only the rest after a failure on the way', async () => {
    event.eventType = EEventType.PrivateEvent;
    // Picks two people with an account by name, leaving out the first such answer. Their answers
    // are then cleared, so that both can be invited.
    const [first = '', second = ''] = answersTo(world, event.id)
      .filter(({ userId }) => userId)
      .slice(1)
      .map(({ memberId }) => nameOf(memberId));
    world.rsvps = [];
    await openList();
    await press('Add participants');
    await press(first);
    await press(second);
    testServer.fail(CREATING);
    // Holding back the failing request shows that the invitations do not wait for one another.
    const rest = testServer.hold(CREATING);
    await press('Done');
    // They go out side by side.
    await rest.reached;
    rest.release();
    await sees('There was an error inviting members. Please try again later.');
    await press('Ok');
    await seesNo('Error');
    // Which of the two requests fails is left open, so the values are sorted: one person is
    // invited and locked, the other can still be pressed.
    expect([isEnabled(first), isEnabled(second)].sort()).toEqual([false, true]);
    await press('Done');
    await standsOn('ParticipantList');
    await sees('Invited (2)');
    // Two at first and one for the person who was left. Four would mean that somebody was invited
    // twice.
    expect(testServer.calls(CREATING)).toHaveLength(3);
  });

  test('finds admins and members by the last text typed', async () => {
    await openList();
    await press('Add participants');
    await sees('Members');
    // Delays the answer to the first search until after the second one has been answered.
    const held = testServer.hold(/^GET .*\/members/);
    await type('Search', 'a');
    await seesNo('Members');
    await type('Search', 'Nobody of this name');
    await sees('No Members listed.');
    held.release();
    // The late answer for "a" would bring back names such as Maya Torres. It must not replace the
    // result of the newer text.
    await sees('No Members listed.');
    await seesNo('Maya Torres');
    // The space in front shows that the text is trimmed before the search.
    await type('Search', ' maya');
    await sees('Maya Torres');
    await type('Search', 'Leo');
    await sees('Leo Park');
    await seesNo('Admins');
  });
});

test('nobody is counted, nor invited anew, before the answers are known', async () => {
  // Built inside the test because `event` is set only in `beforeEach`.
  const READ = new RegExp(`^GET .*/events/${event.id}/rsvps`);
  event.eventType = EEventType.PrivateEvent;
  await openAppAs('organiser');
  const answers = testServer.hold(READ);
  await open('ParticipantList', { details: { id: event.id } });
  await sees('Going');
  // A zero would claim that nobody has answered, although the answers are still on their way.
  await seesNo(/\(0\)/);
  answers.release();
  await sees(/^Going \([1-9]\d*\)$/);

  // The page takes the event as a parameter, so it is read before the next reading of the answers
  // is made to fail.
  const currentEvent = await EventService.getEventById(event.id);
  testServer.fail(READ);
  await open('InviteMembers', { event: currentEvent });
  await sees('The invitations could not be loaded.');
  // Without the answers nobody can tell who is invited already, so no member may be chosen yet.
  expect(isEnabled('Leo Park')).toBe(false);
  // Somebody who has been invited could not be pressed even after the second try, so the test
  // needs a member without an answer.
  const unanswered = membersOf(world, KICKERS).find(
    ({ id }) => !answersTo(world, event.id).some((one) => one.memberId === id),
  );
  await press('Try again');
  await press(`${unanswered?.firstName} ${unanswered?.lastName}`);
});

test.each([
  ['an empty user', {}],
  ['no user', { user: null }],
])('somebody from outside the group counts the answers, which come with %s, and sees nobody', async (_, sent) => {
  // Removes only the player's own membership of this group. `membersOf` still sees the old list
  // during the filtering, as the new one is assigned at the end.
  world.memberships = world.memberships.filter(({ memberId, groupId }) => {
    return groupId !== KICKERS || membersOf(world, KICKERS).find(({ id }) => id === memberId)?.userId !== PLAYER;
  });
  world.rsvps = world.rsvps.filter(({ userId }) => userId !== PLAYER);
  await openAppAs('player');
  const page = await EventService.getRsvpsForEvent(event.id);
  // Every reading of the answers gets the stripped form, so a reload cannot bring the people back.
  testServer.answer('/rsvps?', { ...page, items: page.items.map((answer) => ({ ...answer, ...sent })) }, Infinity);
  await open('ParticipantList', { details: { id: event.id } });
  await sees(/^Going \([1-9]\d*\)$/);
  await sees('Only members of the group see who has answered.');
  // `queryAllByTestId` gives an empty list where `getAllByTestId` would throw.
  expect(screen.queryAllByTestId('participant')).toHaveLength(0);
});

test('the guests of a free event stand under the name of whoever brings them', async () => {
  event.paymentType = EventPaymentType.Free;
  // Each answer gets guests, so that every row can be checked and not just one that happens to
  // have some.
  world.rsvps = answersTo(world, event.id).map((answer) => ({ ...answer, rsvpStatus: Going, guests: 2 }));
  await openAppAs('player');
  await open('ParticipantList', { details: { id: event.id } });
  // `getAllByTestId` throws when there is no row, so the loop cannot pass without having checked
  // anything.
  for (const { textContent } of screen.getAllByTestId('participant')) expect(textContent).toContain('2 Guests');
});
