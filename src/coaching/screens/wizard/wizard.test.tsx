// @vitest-environment happy-dom
import { drawnPhoto } from '@server/pictures/photo';
import { testServer } from '@server/testing/server';
import { EASTSIDE, EASTSIDE_U10, KICKERS } from '@server/world/groups';
import { memberIdOf } from '@server/world/members';
import { ORGANISER } from '@server/world/people';
import { act, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { CreateSheet } from '@/explore/screens/home/CreateSheet';
import { EPhotoContainer } from '@/foundation/enums';
import { getCoachData, setCoachData } from '@/foundation/storage/coach-draft';
import { allHeard } from '@/foundation/testing/under-way';
import { dispatchSelectGroup } from '@/groups/actions';
import { removeStripeAccount } from '@/payments/actions';
import {
  back,
  field,
  isEnabled,
  open,
  openAppAs,
  press,
  resetTestData,
  sees,
  seesNo,
  show,
  standsOn,
  type,
} from '@/shell/testing/open-app';
import { INITIAL_COACH_TEST_DATA } from '../../initial-coach-data';
import type { CoachDraft } from '../../records';
import { NEW_PACKAGE } from '../packages/package-form';

beforeEach(resetTestData);

const GRACE = 602;
/**
 * The end anchor limits this to the read of the group itself. Requests for something below the
 * group have a longer path and do not match.
 */
const readOf = (groupId: number) => new RegExp(`^GET .*/groups/${groupId}$`);
const PUBLISH = /^POST .*\/coaches$/;
/**
 * Prices are kept in hundredths: a typed 25 is found as 2500 further down, so 1000 here equals a
 * typed 10.
 */
const packageOf = (name: string) => ({ ...NEW_PACKAGE, name, price: 1000, description: `${name}, on grass` });

/** A training that lacks nothing but the last press. */
const draft: CoachDraft = {
  groupId: KICKERS,
  userId: ORGANISER,
  data: {
    ...INITIAL_COACH_TEST_DATA,
    memberId: memberIdOf(KICKERS, 8),
    title: 'Headers',
    photo: drawnPhoto(EPhotoContainer.User, 'woman', 8),
  },
  packages: [packageOf('Taster'), packageOf('Full hour')],
  currentStep: 6,
};

/**
 * The group is selected after the app has opened, so it replaces the one selected at the start.
 * Waiting for "Loading" to go lets the pages settle on it first.
 */
async function openInGroup(groupId = KICKERS) {
  const app = await openAppAs('organiser');
  await act(async () => app.store.dispatch(dispatchSelectGroup(groupId)));
  await seesNo('Loading');
  return app;
}

/** To the preview of the stored draft. */
async function resume(some: Partial<CoachDraft> = {}) {
  // The draft is stored before the app opens, as one left by an earlier session would be. `some`
  // replaces whole top-level fields, so a test that changes one part of `data` must spread the
  // rest.
  await setCoachData({ ...draft, ...some });
  const app = await openInGroup();
  await open('ManageCoachingList');
  await press('Continue');
  return app;
}

/**
 * One row for each listing of the group: its title, then the names of its packages. A comparison
 * with the full list thus shows duplicates of either as well.
 */
const published = async () => {
  const { listings, packages } = await testServer.world();
  return listings
    .filter(({ groupId }) => groupId === KICKERS)
    .map(({ id, title }) => [title, ...packages.filter(({ listingId }) => listingId === id).map(({ name }) => name)]);
};

// Walks back from step 4 to step 1 with edits on the way, then forward again. The edited steps are
// left without pressing "Next", so their values survive only because a step stores its form on
// removal.
test('a step that is left by "Back" keeps what was filled in, over a restart too', async () => {
  await resume({ currentStep: 4 });
  await standsOn('CreateTrainingStep4');
  await back();
  await type('Introduction*', 'Six hundred characters about me.');
  await back();
  await press('Goalkeeper');
  await back();
  await press('Next');
  await screen.findByRole('checkbox', { name: 'Goalkeeper', checked: true });
  await press('Next');
  await standsOn('CreateTrainingStep3');
  expect(field('Introduction*').value).toBe('Six hundred characters about me.');
  expect((await getCoachData<CoachDraft>())?.data.introduction).toBe('Six hundred characters about me.');
});

test('an open step is stored when the app goes to the background, where the phone may end it', async () => {
  await resume({ currentStep: 3 });
  await standsOn('CreateTrainingStep3');
  await type('Introduction*', 'Half a sentence');
  // The app counts as in the background once the document is hidden and says so. The mock is
  // lifted before the wait, so that nothing later runs against a hidden page.
  vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  act(() => void document.dispatchEvent(new Event('visibilitychange')));
  vi.restoreAllMocks();
  await allHeard();
  expect((await getCoachData<CoachDraft>())?.data.introduction).toBe('Half a sentence');
});

// The answers to both requests are lost, so the app cannot tell from them whether anything was
// stored. A single row with each package once shows that going on adds nothing twice.
test('a listing whose answer was lost is published once, with its packages', async () => {
  await resume();
  testServer.loseAnswer(PUBLISH);
  testServer.loseAnswer(/^POST .*\/courses$/);
  await press('Publish');
  await sees('You successfully published your listing');
  expect(await published()).toEqual([['Headers', 'Taster', 'Full hour']]);
});

test('a listing that is published right after its package was typed leaves no step of the wizard behind', async () => {
  // The album is filled so that step 4 is complete and "Next" is enabled. The packages are empty
  // so that one has to be typed.
  await resume({
    currentStep: 4,
    packages: [],
    data: { ...draft.data, album: [drawnPhoto(EPhotoContainer.User, 'man', 4)] },
  });
  await press('Next');
  await type('Package Name*', 'Taster');
  await type('Price per session', '12.50');
  await type('Package Description*', 'Drills');
  await press('Next & Preview');
  await press('Publish');
  await sees('You successfully published your listing');
  // A single "Back" from the result must reach the home screen, past the steps and the package
  // form.
  await back();
  await standsOn('HomeScreen');
});

test('once a payout method is added, the result page publishes the listing', async () => {
  const world = await testServer.world();
  const accounts = world.payoutAccounts;
  // The accounts are taken away before the app starts and put back while the payout page is open.
  // The result page below must notice this on return, without being opened anew.
  world.payoutAccounts = [];
  await resume();
  await press('Publish');
  await sees(/you haven't set up a payment method/);
  await press('Add payout method');
  await standsOn('AddPayout');
  world.payoutAccounts = accounts;
  await back();
  await seesNo(/you haven't set up a payment method/);
  await press('Publish');
  await sees('You successfully published your listing');
  expect(await published()).toHaveLength(1);
});

test('the result page says that there is no payout method only when that is known', async () => {
  testServer.fail(/^GET .*\/accounts$/, 500, '', 9);
  await openAppAs('organiser');
  // Opened without parameters, the page has no slug and so shows its in-progress side. While the
  // account read fails, it is unknown which text applies, so the button for adding a method must
  // not appear.
  await open('CoachCreated');
  await seesNo('Add payout method');
  testServer.clear();
  await press('Try again');
  await sees('Your payout method is set up. You can publish your listing now.');
});

test('an account that could not be read at launch does not count as none', async () => {
  testServer.fail(/account/i, 500, '', 9);
  await resume();
  // The failures end before "Publish" is pressed, so success shows that a read that failed at the
  // start is not remembered as "no account".
  testServer.clear();
  await press('Publish');
  await sees('You successfully published your listing');
});

test('a coach manages the own listing of another group of the club', async () => {
  // The selected group differs from the one in the page's parameters, so managing the listing must
  // not depend on the two being equal.
  await openInGroup(EASTSIDE_U10);
  await open('CoachPage', { groupSlug: String(EASTSIDE), coachSlug: 'goalkeeping-for-beginners' });
  await press('More');
  await press('Manage this listing');
  await sees('Edit coach profile');
});

test.each([
  ['small-groups-with-grace', 'Edit coach profile'],
  ['nobody', 'This listing is not available.'],
])('after a fresh start, a link to the listing "%s" shows: %s', async (coachId, text) => {
  await openAppAs('organiser');
  await open('ManageCoaching', { coachId, groupId: '' });
  await sees(text);
  // A missing listing is a final answer and not a failure, so there is no button to try again.
  await seesNo('Try again');
});

test('a new listing asks about the draft first, and nothing discards that at one press', async () => {
  await setCoachData(draft);
  await openInGroup(EASTSIDE);
  await open('ManageCoachingList');
  await press('Create new Coach/Training');
  await sees('In progress');
  await press('Discard');
  await sees('Are you sure you want to delete your progress?');
  // The first press only asks, so the draft must still be stored at this point.
  expect(await getCoachData()).not.toBeNull();
  await press('Delete');
  await seesNo('Are you sure you want to delete your progress?');
  expect(await getCoachData()).toBeNull();
});

test('from the plus button, a draft goes on in its own group', async () => {
  await setCoachData(draft);
  const { store } = await openInGroup(EASTSIDE);
  await show(<CreateSheet close={() => undefined} visible />);
  await press(/^List Training/);
  await press('Continue');
  await standsOn('CreateTrainingReview');
  // Going on with the draft also selects its group, and the wizard's state carries the group id
  // along with the data.
  expect(store.getState().group.selectedGroup?.id).toBe(KICKERS);
  expect(store.getState().ui.coaching).toMatchObject({ createGroupId: KICKERS, createCoachData: draft.data });
});

test('from another group’s list, a draft goes on in its own group too, and the list stays with its group', async () => {
  await setCoachData({ ...draft, currentStep: 1 });
  const { store } = await openInGroup(EASTSIDE);
  await open('ManageCoachingList');
  await sees('Small groups with Grace');
  await press('Create new Coach/Training');
  await press('Continue');
  await standsOn('CreateTrainingStep1');
  // The coach's name is looked up by member id among the admins of the form's group, so seeing it
  // shows that the form opened for the draft's group.
  await sees('Sam Okafor');
  await press('Next');
  await standsOn('CreateTrainingStep2');
  expect(await getCoachData()).toMatchObject({ groupId: KICKERS, data: { memberId: draft.data.memberId } });

  // Once from step 2 and once from step 1, which leaves the wizard. The selected group must then
  // be that of the list again.
  await back();
  await back();
  await standsOn('ManageCoachingList');
  await sees('Small groups with Grace');
  expect(store.getState().group.selectedGroup?.id).toBe(EASTSIDE);
});

test.each([
  ['published', true],
  ['kept for want of a payout method', false],
])(
  'a draft that was continued from another group’s list, and %s, is found by "Manage listings"',
  async (_what, isPaid) => {
    await setCoachData(draft);
    const app = await openInGroup(EASTSIDE);
    // This leaves the other group's list open below the wizard. "Manage listings" must still show
    // the listings of the draft's group.
    await press(screen.getByTestId('tab-MyGroups'));
    await open('GroupHome', { groupId: EASTSIDE });
    await open('ManageCoachingList');
    await press('Create new Coach/Training');
    await press('Continue');
    await standsOn('CreateTrainingReview');
    await allHeard();
    expect(app.store.getState().group.selectedGroup?.id).toBe(KICKERS);
    // The account is removed on the server and in the app, since the app may have read it at the
    // start.
    if (!isPaid) {
      (await testServer.world()).payoutAccounts = [];
      await act(async () => app.store.dispatch(removeStripeAccount()));
    }
    await press('Publish');
    await press('Manage listings');
    await standsOn('ManageCoachingList');
    await sees('Headers');
    await seesNo('Small groups with Grace');
  },
);

test('the package editor of a listing stays with it, whatever is begun in another tab', async () => {
  await openInGroup(EASTSIDE);
  await open('ManageCoaching', { coachId: GRACE, groupId: EASTSIDE });
  await press('Add & edit training package');
  await standsOn('EditPackages');
  // This begins another listing while the editor is still open below. The editor must not take
  // that one for its own.
  await open('CreateTrainingStep1');
  await open('ManageCoachingList');
  await back();
  await back();
  await press('Add');
  await type('Package Name*', 'Ten sessions');
  await type('Price per session', '25');
  await type('Package Description*', 'Drills');
  await press('Save');
  await standsOn('EditPackages');
  await sees('Ten sessions');
  expect((await testServer.world()).packages.at(-1)).toMatchObject({
    listingId: GRACE,
    name: 'Ten sessions',
    price: 2500,
  });
});

test('a page on top of the wizard that selects another group does not move the listing there', async () => {
  const { store } = await resume({ currentStep: 1 });
  await standsOn('CreateTrainingStep1');
  await type('Title*', 'Headers and volleys');
  await open('TransactionHistory');
  await act(async () => store.dispatch(dispatchSelectGroup(EASTSIDE)));
  await allHeard();
  // While this read is held, the wizard does not have its own group back yet. "Next" is disabled
  // meanwhile, because it would hand the listing to the group still selected.
  const own = testServer.hold(readOf(KICKERS));
  await back();
  await sees('Sam Okafor');
  expect(isEnabled('Next')).toBe(false);
  own.release();
  await press('Next');
  await standsOn('CreateTrainingStep2');
  const { memberId } = draft.data;
  expect(await getCoachData()).toMatchObject({ groupId: KICKERS, data: { memberId, title: 'Headers and volleys' } });
});

test('the wizard opens once its group is there, and so never for the group before', async () => {
  await openInGroup(KICKERS);
  await open('ChooseGroup', { navigateTo: 'CreateTrainingStep1' });
  // First the read fails, and the chooser must stay. Then it is held, and the chooser must remain
  // the current screen until the answer is there.
  testServer.fail(readOf(EASTSIDE_U10));
  await press(/^Eastside United U10/);
  await sees(/^The request cannot be completed/);
  await press('Ok');
  const group = testServer.hold(readOf(EASTSIDE_U10));
  await press(/^Eastside United U10/);
  await standsOn('ChooseGroup');
  group.release();
  await standsOn('CreateTrainingStep1');
  // The group given to the coach chooser is the one the form took when it opened, so this shows
  // that the form did not start with the group before.
  await press(screen.getByText('Coach*'));
  expect(await standsOn('ChangeHost')).toMatchObject({ groupId: EASTSIDE_U10 });
});
