// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { ARROYO, EASTSIDE, KICKERS, LITTLE_KICKS, OVER_40S, sampleClubId } from '@server/world/groups';
import { addMember, addMembership, memberIdOf, membershipOf } from '@server/world/members';
import { PLAYER } from '@server/world/people';
import { act } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';
import { EMemberStatus, ERole } from '@/foundation/enums';
import { allHeard } from '@/foundation/testing/under-way';
import { control, open, openAppAs, press, resetTestData, sees, seesNo, show, standsOn } from '@/shell/testing/open-app';
import { dispatchGetMyGroups } from '../actions';
import type { GroupInfo } from '../records';
import { GroupService } from '../service';
import { CardItem } from './CardItem';
import { GroupReviewItem } from './GroupReviewItem';
import { useGroupCards } from './use-group-cards';
import type { JoinAnnouncement } from './use-join-group';

/**
 * Matches the request that joins a group, so that a test can make it fail, lose its answer or
 * count how often it was sent.
 */
const JOINING = /POST .*\/members$/;

beforeEach(resetTestData);

/**
 * `useGroupCards` is a hook and needs a component to run in. This one passes its props on to the
 * card as a list would.
 */
function Card({ group, announce }: { group: GroupInfo; announce: JoinAnnouncement }) {
  return <CardItem {...useGroupCards(announce)(group)} />;
}

/**
 * Returns `getState` itself and not a snapshot, so that a test can read the store as it is after
 * the presses.
 */
async function showCard(groupId: number, announce: JoinAnnouncement = 'always') {
  const app = await openAppAs('organiser');
  await show(<Card announce={announce} group={await GroupService.getGroupById(groupId)} />);
  return app.store.getState;
}

// Over-40s lets the user in at once, while Arroyo makes them wait for approval. With `request`,
// the direct join therefore stays without a dialog and the request to Arroyo shows one.
test.each([
  [OVER_40S, 'always', /^Joined /, 'You are now a member of Pasadena Over-40s'],
  [OVER_40S, 'request', /^Joined /, undefined],
  [ARROYO, 'request', /^Pending /, 'You have requested to join Arroyo Athletic'],
  [ARROYO, 'never', /^Pending /, undefined],
] as const)('joining group %i, announced %s, turns its button to %s', async (groupId, announce, button, dialog) => {
  const state = await showCard(groupId, announce);
  await press(/^Join /);
  if (dialog) {
    await sees(dialog);
    await press('Ok');
  }
  // Also checked where a dialog was expected, after "Ok" has closed it.
  await seesNo('Success');
  expect(control(button)).toBeTruthy();
  // Only the direct join may put the group among the user's own. A group that awaits approval has
  // to stay out of `myGroups`.
  expect(state().group.myGroups?.some(({ id }) => id === groupId)).toBe(groupId === OVER_40S);
});

// The dialog takes `member.fullName` unless the member is the user, so the child's record must
// come out of the join even when the server's answer never reaches the app.
test.each(['arrives', 'is lost'])(
  'who joins for an invited child reads the name of the child, when the answer %s',
  async (fate) => {
    const world = await testServer.world();
    const names = { firstName: 'Nico', lastName: 'Torres' };
    const contact = { id: 1, ...names, email: 'organiser@quorvel.test', phone: null, relation: null, isPrimary: true };
    const child = addMember(world, { clubId: sampleClubId(LITTLE_KICKS), ...names, memberUsers: [contact] });
    // The invitation exists before the card is shown, so the join has to settle on the child's
    // record and not on one for the user.
    addMembership(world, { groupId: LITTLE_KICKS, memberId: child.id, status: EMemberStatus.Invited });
    await showCard(LITTLE_KICKS);
    if (fate === 'is lost') testServer.loseAnswer(JOINING);
    await press(/^Join /);
    await sees('Nico Torres is now a member of Alhambra Little Kicks');
  },
);

test('a failed join shows a message even where successes show none, and is sent once for two quick presses', async () => {
  await showCard(OVER_40S, 'never');
  testServer.fail(JOINING);
  // Looked up once and clicked twice without a wait, so the second press comes while the first
  // request is under way. `useJoinGroup` notes the group's id before it sends anything, and that
  // is what stops the second one.
  const join = control(/^Join /);
  join.click();
  join.click();
  await sees('This request cannot be completed at this time. Please try again later.');
  expect(testServer.calls(JOINING)).toHaveLength(1);

  // A failure must clear that note again, or this new press of "Join" would send nothing.
  await press('Ok');
  await press(/^Join /);
  await sees('Joined');
});

test('a join whose answer is lost counts, and other cards of the group know of the request', async () => {
  await showCard(ARROYO, 'never');
  testServer.loseAnswer(JOINING);
  await press(/^Join /);
  // The server has taken the request although its answer got lost, so a failure dialog would be
  // wrong here.
  await seesNo(/cannot be completed/);
  expect(control(/^Pending /)).toBeTruthy();
  // The outcome has to be learned without sending the join a second time.
  expect(testServer.calls(JOINING)).toHaveLength(1);
  // The new `key` makes React mount a fresh card, which can know of the request only from what is
  // kept outside the component.
  await show(<Card announce="never" group={await GroupService.getGroupById(ARROYO)} key="another" />);
  expect(control(/^Pending /)).toBeTruthy();
});

test('a group that was joined here and left elsewhere can be joined again', async () => {
  const { store } = await openAppAs('player');
  await show(<Card announce="never" group={await GroupService.getGroupById(OVER_40S)} />);
  await press(/^Join /);
  await sees('Joined');
  // `useJoinGroup` forgets a join only when the group was in the earlier list and is missing from
  // the new one. The list that includes the group therefore has to arrive before the membership is
  // removed.
  await allHeard();
  const world = await testServer.world();
  // Changes the server's data directly, as if the user had left on another device. The app learns
  // of it only through the reading dispatched next.
  world.memberships = world.memberships.filter(({ groupId }) => groupId !== OVER_40S);
  act(() => void store.dispatch(dispatchGetMyGroups(PLAYER)));
  await sees('Join');
});

// The group is in `myGroups` without having been joined on this screen, so `memberStatus` is
// Enabled while `showJoined` is false, and the button reads "Visit".
test("the card of one of the user's groups leads to its home", async () => {
  await showCard(KICKERS);
  await press(/^Visit /);
  expect(await standsOn('GroupHome')).toMatchObject({ groupId: KICKERS });
});

test('the group chosen for a training becomes the selected one', async () => {
  const { store } = await openAppAs('organiser');
  await open('ChooseGroup', { navigateTo: 'CreateTrainingStep1' });
  await press('Eastside United');
  await standsOn('CreateTrainingStep1');
  expect(store.getState().group.selectedGroup?.id).toBe(EASTSIDE);
});

test('who has been made an admin meanwhile finds the group, and is not told before that there is none', async () => {
  await openAppAs('player');
  // The role is given after the app has opened, so the page has to read the groups again to find
  // it.
  membershipOf(await testServer.world(), KICKERS, memberIdOf(KICKERS, PLAYER))?.roles.push(ERole.Admin);
  // Holds the answer back, so that the page can be checked between its opening and the arrival of
  // the list.
  const groups = testServer.hold(/^GET .*\/users\/\d+\/groups\?/);
  await open('ChooseGroup', { navigateTo: 'CreateTrainingStep1' });
  await seesNo('You have no groups');
  groups.release();
  await sees('Silver Lake Sunday Kickers');
});

// No role is added here, unlike in the test before, so the reading ends with nothing on offer and
// the explanation shows.
test('who manages no group is led to create one', async () => {
  await openAppAs('player');
  await open('ChooseGroup', { navigateTo: 'CreateTrainingStep1' });
  await sees("You don't have authority to list trainings because you are not managing any groups.");
  await press('Create a group or team');
  await standsOn('CreateGroupStep1');
});

test('an anonymous review shows neither name nor photo', async () => {
  await openAppAs('player');
  await show(
    <GroupReviewItem anonymous name="Ana Ruiz" photo="https://pictures.test/ana.png" rating={3} time={() => '2d'} />,
  );
  await sees('QUORVEL User');
  // Searches the whole markup and not just the visible text, so a name in a label or a photo's
  // address in an attribute would fail the test too.
  expect(document.body.innerHTML).not.toMatch(/Ana Ruiz|ana\.png/);
});
