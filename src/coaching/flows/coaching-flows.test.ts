import { placeOfVenue } from '@server/places/gazetteer';
import { testServer } from '@server/testing/server';
import { memberIdOf } from '@server/world/members';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { SignOutRequest } from '@/auth/actions';
import { ECourseType, EPreferredDays, EPreferredTimes } from '@/foundation/enums';
import { closeOpenWrites } from '@/foundation/http/open-writes';
import { navigate, pop, push } from '@/foundation/navigation/service';
import { clearCoachData, getCoachData, setCoachData } from '@/foundation/storage/coach-draft';
import { type Action, action } from '@/foundation/store/actions';
import { allHeard } from '@/foundation/testing/under-way';
import { until } from '@/foundation/testing/until';
import { GET_SELECTED_GROUP_SUCCESS, getGroupHomeAction } from '@/groups/actions';
import { GroupService } from '@/groups/service';
import { removeStripeAccount } from '@/payments/actions';
import { enter, launchFor, type RunningApp, run } from '@/shell/testing/running-app';
import * as does from '../actions';
import { INITIAL_COACH_TEST_DATA } from '../initial-coach-data';
import { mapCoachData } from '../map-coach-data';
import { requestOfPackage } from '../package-request';
import type { CoachDraft, CoachFormData, PackageInfo, PackageRequest } from '../records';
import { coachesOfSelectedGroup, coachListPhaseOf } from '../selectors';
import { CoachService } from '../service';

vi.mock('@/foundation/navigation/service', () => ({
  navigate: vi.fn(),
  push: vi.fn(),
  pop: vi.fn(),
  popToTop: vi.fn(),
  whenNavigable: () => Promise.resolve(),
}));

const KICKERS = 101;
const EASTSIDE = 102;
// The listings of the second group; Maya's is switched off.
const [GRACE, MAYA] = [602, 604];

let app: RunningApp;
const dispatch = (...actions: Action[]) => actions.forEach(app.store.dispatch);
const coaching = () => app.store.getState().ui.coaching;
const listed = () => coachesOfSelectedGroup(app.store.getState());
const opened = () => vi.mocked(navigate).mock.calls.map(([name]) => name);
const stored = () => getCoachData<CoachDraft>();

const hasPayoutAccount = () => until(() => expect(app.store.getState().stripe.account).toBeTruthy());

const openGroup = async (id: number) =>
  dispatch(action(GET_SELECTED_GROUP_SUCCESS, { selectedGroup: await GroupService.getGroupById(id) }));

async function manage(coachId: number) {
  dispatch(does.getCurrentCoachRequest(coachId));
  await allHeard();
  expect(coaching().selectedCoach?.id).toBe(coachId);
}

beforeEach(async () => {
  await testServer.reset();
  closeOpenWrites();
  await clearCoachData();
  app = await launchFor('organiser');
  await hasPayoutAccount();
  await openGroup(KICKERS);
  vi.mocked(navigate).mockClear();
  testServer.clear();
});
afterEach(() => {
  app.stop();
  vi.clearAllMocks();
});

const coach: CoachFormData = {
  ...INITIAL_COACH_TEST_DATA,
  title: 'Passing with Sam',
  memberId: memberIdOf(KICKERS, 8),
  name: 'Sam Okafor',
  locations: [placeOfVenue('Elysian Park'), null],
};
const packageOf = (name: string, price = 2500): PackageRequest => ({
  name,
  type: ECourseType.InPerson,
  price,
  sessions: 2,
  isActive: true,
  athletes: 1,
  sessionLength: 60,
  description: name,
});

/** Brings the wizard to its end. */
async function write(...packages: PackageRequest[]) {
  for (const step of [1, 2, 3, 4]) {
    dispatch(does.navigateCoachingStep(coach, step));
    await until(() => expect(opened()).toHaveLength(step));
  }
  for (const [index, one] of packages.entries()) {
    dispatch(does.addCoachingPackages(one, null));
    await until(() => expect(opened()).toHaveLength(5 + index));
  }
}

test('a training is written, published with its packages, and booked by somebody else', async () => {
  await write(...['Mistake', 'Twice', 'Another mistake', 'Late'].map((name) => packageOf(name)));
  dispatch(does.addCoachingPackages(packageOf('Early', 2000), 3));
  await until(() => expect(opened()).toHaveLength(9));
  expect(opened().slice(0, 5)).toEqual([
    'CreateTrainingStep2',
    'CreateTrainingStep3',
    'CreateTrainingStep4',
    'CreateTrainingStep6',
    'CreateTrainingReview',
  ]);
  dispatch(does.removeAddCoackingPackage(0), does.removeAddCoackingPackage(1), does.removeAddCoackingPackage(7));
  const packages = [packageOf('Twice'), packageOf('Early', 2000)];
  await until(async () =>
    expect(await stored()).toEqual({ groupId: KICKERS, userId: 1, data: coach, packages, currentStep: 5 }),
  );

  const world = await testServer.world();
  const accounts = world.payoutAccounts;
  world.payoutAccounts = [];
  dispatch(removeStripeAccount(), does.createCoachingAction());
  await until(() => expect(navigate).toHaveBeenLastCalledWith('CoachCreated'));
  expect(testServer.calls(/^POST .*coaches/)).toEqual([]);
  world.payoutAccounts = accounts;
  dispatch(does.createCoachingAction(), does.createCoachingAction());
  await until(() => expect(listed()).toMatchObject([{ price: 2000, isActive: true, user: { firstName: 'Sam' } }]));
  const slugs = { coachSlug: 'passing-with-sam', groupSlug: 'silver-lake-sunday-kickers' };
  expect(navigate).toHaveBeenLastCalledWith('CoachCreated', slugs);
  expect(await stored()).toBeNull();
  expect(coaching()).toMatchObject({ createPackages: [], createCoachData: { title: '' } });

  await enter(app, 'player');
  const listing = await CoachService.getCoachBySlug(slugs.groupSlug, slugs.coachSlug);
  const [twice] = await CoachService.getPackagesByCoachId(listing.id);
  const id = await CoachService.createEnrollment(twice?.id ?? 0, {
    email: 'leo@example.com',
    phone: '3235550100',
    preferredDays: [EPreferredDays.Monday],
    preferredTimes: [EPreferredTimes.ThreeToSixPM],
    specialRequest: '',
    trainees: [{ firstName: 'Leo', lastName: 'Park' }],
    sourceId: 'card_2_4242',
  });
  await enter(app, 'organiser');
  expect((await CoachService.getEnrollmentsByCourseId(twice?.id ?? 0)).items).toMatchObject([
    {
      id,
      order: { status: 'Succeeded', user: { firstName: 'Leo' } },
      trainees: [{ lastName: 'Park', isMember: true }],
    },
  ]);
});

const PACKAGES_READ = /^GET .*\/coaches\/\d+\/courses/;

test('a published listing is never published again, and lost packages are named', async () => {
  await write(packageOf('One'), packageOf('Two', 0), packageOf('Three'));
  testServer.fail(/^POST .*\/coaches$/);
  await run(app, does.createCoachingAction());
  expect([(await stored())?.packages.length, opened().at(-1)]).toEqual([3, 'CreateTrainingReview']);

  // The second package is refused, and the listing's slug cannot be read.
  testServer.fail(/^GET .*\/coaches\/\d+$/);
  dispatch(does.createCoachingAction());
  await until(() =>
    expect(app.store.getState().common.globalModal.text).toMatch(/^These packages could not be saved: Two\./),
  );
  await until(() => expect(listed()).toHaveLength(1));
  const { id = 0 } = listed()[0] ?? {};
  const names = async () => (await CoachService.getPackagesByCoachId(id)).map((one) => one.name);
  // Only after the refusal, and never before a package.
  expect(testServer.calls(PACKAGES_READ)).toHaveLength(2);
  expect(await names()).toEqual(['One', 'Three']);
  expect(navigate).toHaveBeenLastCalledWith('CoachCreated', expect.objectContaining({ coachSlug: String(id) }));

  dispatch(does.continueCreateCoach());
  await until(() => expect(coaching().createPackages).toEqual([packageOf('Two', 0)]));
  expect(opened().at(-1)).toBe('CreateTrainingReview');
  dispatch(does.addCoachingPackages(packageOf('Two'), 0));
  await until(() => expect(coaching().createPackages).toEqual([packageOf('Two')]));
  await allHeard();
  await run(app, does.createCoachingAction());
  expect(await names()).toEqual(['One', 'Three', 'Two']);
  expect(await stored()).toBeNull();
  expect(listed()).toHaveLength(1);
});

const dialog = () => app.store.getState().common.globalModal.text;

test.each([
  ['before the end', 2],
  ['after a restart', 3],
])('a package that arrived without an answer is found when the connection is back %s', async (when, failedReads) => {
  await write(packageOf('One'), packageOf('Two'));
  testServer.loseAnswer(/^POST .*\/courses$/);
  testServer.fail(PACKAGES_READ, 500, undefined, failedReads);
  await run(app, does.createCoachingAction());
  if (when === 'after a restart') {
    expect(dialog()).toMatch(/^We could not check whether these packages were saved: One\./);
    closeOpenWrites();
    dispatch(does.continueCreateCoach());
    await until(() => expect(coaching().createPackages).toEqual([packageOf('One')]));
    await run(app, does.createCoachingAction());
  } else expect(dialog()).toBeFalsy();
  await until(() => expect(listed()).toHaveLength(1));
  const packages = await CoachService.getPackagesByCoachId(listed()[0]?.id ?? 0);
  expect(packages.map((one) => one.name)).toEqual(['One', 'Two']);
  expect(await stored()).toBeNull();
});

test('a listing that has no package yet gets its own at the next try, though having none comes as an answer without a body', async () => {
  await write(packageOf('One'));
  testServer.rewrite = (body) => (Array.isArray(body) && body.length === 0 ? undefined : body);
  testServer.fail(/^POST .*\/courses$/);
  await run(app, does.createCoachingAction());
  expect(dialog()).toMatch(/^These packages could not be saved: One\./);
  dispatch(does.continueCreateCoach());
  await until(() => expect(coaching().createPackages).toEqual([packageOf('One')]));
  await run(app, does.createCoachingAction());
  expect(await CoachService.getPackagesByCoachId(listed()[0]?.id ?? 0)).toMatchObject([{ name: 'One' }]);
});

test('who publishes a coach whom another admin has listed meanwhile is told so', async () => {
  await write(packageOf('Mine'));
  const theirs = await CoachService.createCoaching(KICKERS, coach);
  await CoachService.createPackage(theirs, packageOf('Theirs'));
  await run(app, does.createCoachingAction());
  expect(dialog()).toMatch(/^You can't list the same coach twice/);
  expect(await CoachService.getPackagesByCoachId(theirs)).toMatchObject([{ name: 'Theirs' }]);
  expect((await stored())?.packages).toEqual([packageOf('Mine')]);
});

test('a resumed draft goes on from the payout method to the packages that it has', async () => {
  await write(packageOf('Once'));
  dispatch(does.navigateCoachingStep(coach, 5));
  await until(() => expect(opened().slice(5)).toEqual(['CreateTrainingReview']));
});

const steps = (count: number) => Array.from({ length: count }, (_none, index) => `CreateTrainingStep${index + 1}`);
const { memberId, name } = coach;

test.each([
  ['of an early step', {}, steps(3), { memberId, name }],
  ['of the last step', { currentStep: 6 }, [...steps(6), 'CreateTrainingReview'], { memberId, name }],
  ['from before drafts knew their user', { userId: undefined }, steps(3), { memberId, name }],
  ['of another group, whose coach is no member here', { groupId: EASTSIDE }, steps(1), { memberId: null, name: '' }],
  ['of another user', { userId: 2 }, [], { memberId: null, name: '' }],
])('going on with a draft %s', async (_case, change, screens, chosen) => {
  await openGroup(EASTSIDE);
  await manage(GRACE);
  await openGroup(KICKERS);
  const packages = [packageOf('Once')];
  await setCoachData({ groupId: KICKERS, userId: 1, data: coach, packages, currentStep: 3, ...change });
  dispatch(does.checkCoachInProgess(), does.continueCreateCoach());
  await allHeard();
  await until(() => expect(opened()).toEqual(screens));
  await until(() => expect(coaching().coachInProgress?.data).toEqual(screens.length ? coach : undefined));
  expect(coaching()).toMatchObject({
    createCoachData: { ...chosen, title: screens.length ? coach.title : '' },
    createPackages: screens.length ? packages : [],
  });
});

test('the coach chosen in one group is not proposed in the next', async () => {
  dispatch(does.navigateCoachingStep(coach, 1));
  await until(() => expect(coaching().createCoachData).toEqual(coach));
  await openGroup(EASTSIDE);
  // A page on top of the wizard has selected that group.
  expect(coaching().createCoachData).toEqual(coach);
  dispatch(does.loadCoachDraft());
  await allHeard();
  expect(coaching().createCoachData).toEqual({ ...coach, memberId: null, name: '' });
});

test('a published listing is changed, switched and emptied of packages where it stands', async () => {
  await openGroup(EASTSIDE);
  await manage(MAYA);
  const form = { ...mapCoachData((await CoachService.getCoachById(EASTSIDE, MAYA)) ?? coach), title: 'Keepers' };
  for (const step of [0, 1, 2, 3]) {
    dispatch(does.navigateEditCoach(form, step));
    expect(push).toHaveBeenLastCalledWith(`CreateTrainingStep${step + 1}`, { edit: true });
  }
  dispatch(does.getGroupCoaches());
  await allHeard();
  const list = testServer.holdAnswer(`/groups/${EASTSIDE}/coaches?`);
  dispatch(does.navigateEditCoach(form, 4));
  await list.reached;
  expect(coaching().selectedCoach).toMatchObject({ title: 'Keepers', isActive: false });
  expect(pop).toHaveBeenCalledWith(4);
  expect(listed().at(-1)?.title).toBe('Keepers');
  list.release();

  testServer.fail(/^PUT/);
  dispatch(does.setCoachActive(true));
  expect(coaching().selectedCoach?.isActive).toBe(true);
  await until(() => expect(coaching().selectedCoach?.isActive).toBe(false));
  dispatch(does.setCoachActive(true));
  await until(() => expect(listed().at(-1)?.isActive).toBe(true));

  const names = () => coaching().editPackages.map((one) => one.name);
  dispatch(does.addCoachingPackages(packageOf('Twice'), null, { coachId: MAYA }));
  await until(() => expect(names()).toEqual(['Three sessions', 'Twice']));
  const found = coaching().editPackages[1];
  dispatch(does.addCoachingPackages({ ...packageOf('Two'), isActive: false }, 1, { coachId: MAYA, found }));
  await until(() => expect(names()).toEqual(['Three sessions', 'Two']));
  expect(opened().slice(-2)).toEqual(['EditPackages', 'EditPackages']);
  expect(coaching().createPackages).toEqual([]);
  dispatch(does.deletePackage(coaching().editPackages[1]?.id ?? 0));
  await until(() => expect(names()).toEqual(['Three sessions']));

  dispatch(does.removeCoachAction(GRACE), does.removeCoachAction(MAYA));
  await until(() => expect(listed()).toEqual([]));
});

test('a save undoes nothing that another admin has changed meanwhile', async () => {
  await openGroup(EASTSIDE);
  await manage(MAYA);
  const { listings, packages } = await testServer.world();
  const listing = listings.find(({ id }) => id === MAYA);
  const offer = packages.find(({ listingId }) => listingId === MAYA);
  if (!listing || !offer) throw new Error('The sample data lacks the listing.');
  dispatch(does.navigateEditPackages());
  await until(() => expect(coaching().editPackages).toHaveLength(1));
  const [found] = coaching().editPackages;
  const form = mapCoachData(await CoachService.getCoachById(EASTSIDE, MAYA));
  dispatch(does.navigateEditCoach(form, 0));

  Object.assign(listing, { title: 'Theirs', isActive: true });
  // Meanwhile another listing was opened on top.
  await manage(GRACE);
  dispatch(does.navigateEditCoach({ ...form, introduction: 'Mine' }, 4));
  await until(() => expect(listing.introduction).toBe('Mine'));
  expect(listing).toMatchObject({ title: 'Theirs', isActive: true });

  await manage(MAYA);
  listing.title = 'Theirs again';
  dispatch(does.setCoachActive(false), does.setCoachActive(true), does.setCoachActive(false));
  await allHeard();
  expect(listing).toMatchObject({ title: 'Theirs again', isActive: false });

  offer.description = 'Theirs';
  const edited = { ...requestOfPackage(found as PackageInfo), name: 'Mine' };
  dispatch(does.addCoachingPackages(edited, 0, { coachId: MAYA, found }));
  await until(() => expect(offer).toMatchObject({ name: 'Mine', description: 'Theirs' }));
});

test('the listings wait for the group that is being opened, and fail with it', async () => {
  dispatch(action(GET_SELECTED_GROUP_SUCCESS, { selectedGroup: undefined }));
  const group = testServer.holdAnswer(`/groups/${EASTSIDE}`);
  dispatch(getGroupHomeAction(1, EASTSIDE));
  await group.reached;
  dispatch(does.getGroupCoaches());
  expect(coachListPhaseOf(app.store.getState())).toBe('loading');
  group.release();
  await until(() => expect(listed()).not.toEqual([]));

  // A call that the opened group makes would take the failure.
  await allHeard();
  dispatch(action(GET_SELECTED_GROUP_SUCCESS, { selectedGroup: undefined }));
  testServer.fail(`/groups/${EASTSIDE}`);
  dispatch(getGroupHomeAction(1, EASTSIDE), does.getGroupCoaches());
  await until(() => expect(coachListPhaseOf(app.store.getState())).toBe('failed'));
});

test('a late answer shows neither another group’s listings nor a listing that was left', async () => {
  await openGroup(EASTSIDE);
  const otherGroup = testServer.holdAnswer(`/groups/${EASTSIDE}/coaches`);
  dispatch(does.getGroupCoaches());
  await otherGroup.reached;
  await openGroup(106);
  dispatch(does.getGroupCoaches());
  await until(() => expect(listed()).toMatchObject([{ title: 'One-on-one with Marcus' }]));
  otherGroup.release();
  await allHeard();
  expect(listed()).toMatchObject([{ title: 'One-on-one with Marcus' }]);

  await openGroup(EASTSIDE);
  testServer.fail(`/groups/${EASTSIDE}/coaches`);
  dispatch(does.getGroupCoaches());
  await until(() => expect(coaching().fetchingCoachList).toBe(false));
  expect(listed()).toEqual([]);

  const left = testServer.holdAnswer(`/coaches/${GRACE}`);
  dispatch(does.getCurrentCoachRequest(GRACE));
  await left.reached;
  dispatch(does.clearCurrentCoach());
  left.release();
  await allHeard();
  expect(coaching()).toMatchObject({ selectedCoach: null, fetchingSelectedCoach: false });

  // A link names it by its slug.
  dispatch(does.getCurrentCoachRequest('small-groups-with-grace'));
  await until(() => expect(coaching().selectedCoach?.id).toBe(GRACE));
  dispatch(does.getCurrentCoachRequest('nobody'));
  await until(() => expect(coaching().fetchingSelectedCoach).toBe(false));
  dispatch(SignOutRequest());
  await until(() => expect(coaching().selectedCoach).toBeNull());
});
