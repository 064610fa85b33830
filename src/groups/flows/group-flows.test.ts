import { configureStore, Tuple } from '@reduxjs/toolkit';
import { testServer } from '@server/testing/server';
import { hasStarted } from '@server/world/events';
import { ARROYO, BURBANK_FUTSAL, EASTSIDE, EASTSIDE_U10, KICKERS, LITTLE_KICKS, RUNNERS } from '@server/world/groups';
import { memberIdOf, membershipOf } from '@server/world/members';
import createSagaMiddleware from 'redux-saga';
import { afterEach, beforeEach, expect, onTestFinished, test } from 'vitest';
import { SignOutRequest } from '@/auth/actions';
import { EGroupPriority, EMemberStatus, EMyGroupsSort, ERole } from '@/foundation/enums';
import { flowRoot } from '@/foundation/flows/root';
import { heard } from '@/foundation/http/testing/calls';
import { getMyGroupsSortType, setMyGroupsSortType } from '@/foundation/storage/my-groups';
import { allHeard } from '@/foundation/testing/under-way';
import { until } from '@/foundation/testing/until';
import { keyValueStore } from '@/platform/key-value-store';
import { createAppStore, rootReducer } from '@/shell/store';
import { launchFor, type RunningApp, run } from '@/shell/testing/running-app';
import * as does from '../actions';
import { isGroupAdmin } from '../selectors';
import { getMyGroups } from './my-groups';
import { getGroups, joinGroup } from './not-started';

const ORGANISER = 'organiser';
const PARENT = 'parent';

let app: RunningApp;
let userId: number;
const state = () => app.store.getState();
const dispatch = (...actions: { type: string }[]) => actions.forEach(app.store.dispatch);
const seen = (match: RegExp) => testServer.calls(match);

async function launch(name: string) {
  app = await launchFor(name);
  userId = state().user.profile?.id ?? 0;
}

beforeEach(async () => {
  await testServer.reset();
  for (const key of await keyValueStore.keys()) await keyValueStore.remove(key);
});
afterEach(() => app.stop());

const open = (groupId: number) => does.getGroupHomeAction(userId, groupId);
async function isOpen(groupId: number) {
  await allHeard();
  expect(state().group.selectedGroup?.id).toBe(groupId);
  expect(state().group.myMembers).not.toHaveLength(0);
}

test('the groups of the user come in the order that was chosen, the newest request first of all', async () => {
  await launch(ORGANISER);
  const order = () => state().group.myGroups?.map(({ id }) => id);
  dispatch(does.dispatchGetMyGroups(userId));
  await until(() => expect(order()).toBeDefined());
  expect(await getMyGroupsSortType()).toBe(EMyGroupsSort.mostVisited);

  // An older answer neither arrives nor stands in the way of the request that follows a change.
  const older = testServer.holdAnswer(/\/groups\?/);
  dispatch(does.dispatchGetMyGroups(userId));
  await older.reached;
  await setMyGroupsSortType(EMyGroupsSort.alphabetical);
  const pinned = membershipOf(await testServer.world(), RUNNERS, memberIdOf(RUNNERS, userId));
  Object.assign(pinned ?? {}, { priority: EGroupPriority.Pinned });
  dispatch(does.dispatchGetMyGroups(userId));
  await until(() => expect(order()?.[0]).toBe(RUNNERS));
  older.release();
  await heard(/\/groups\?/, 3);
  expect(order()?.[0]).toBe(RUNNERS);
  const names = state()
    .group.myGroups?.slice(1)
    .map(({ name }) => name);
  expect(names).toEqual([...(names ?? [])].sort());

  testServer.fail(/\/groups\?/);
  dispatch(does.dispatchGetMyGroups(userId));
  await heard(/\/groups\?/, 4);
  expect(order()?.[0]).toBe(RUNNERS);
});

test('a read that nobody has asked for moves no row, whatever was visited meanwhile', async () => {
  await launch(ORGANISER);
  const order = () => state().group.myGroups?.map(({ id }) => id);
  dispatch(does.dispatchGetMyGroups(userId));
  await until(() => expect(order()).toBeDefined());
  const before = order() ?? [];
  const lastId = before.at(-1) ?? 0;
  Object.assign(membershipOf(await testServer.world(), lastId, memberIdOf(lastId, userId)) ?? {}, { visitCount: 1000 });

  dispatch(does.dispatchGetMyGroups(userId, true));
  await allHeard();
  expect(order()).toEqual(before);
  dispatch(does.dispatchGetMyGroups(userId));
  await until(() => expect(order()?.[0]).toBe(lastId));
});

test('neither the rights in one group nor its lists reach the next', async () => {
  await launch(ORGANISER);
  dispatch(open(KICKERS));
  await isOpen(KICKERS);
  await until(() => expect(state().entities.group.events).not.toHaveLength(0));
  expect(isGroupAdmin(state())).toBe(true);

  testServer.fail(new RegExp(`/groups/${RUNNERS}/members$`));
  const emails = testServer.holdAnswer(/\/messages/);
  dispatch(does.getEmailsAction(KICKERS, 1), open(RUNNERS));
  await until(() => expect(state().group.selectedGroup?.id).toBe(RUNNERS));
  await heard(new RegExp(`/groups/${RUNNERS}/members$`));
  expect(isGroupAdmin(state())).toBeUndefined();
  emails.release();
  await heard(/\/messages/);
  expect(state().ui.group.fetchingEmails).toBe(false);
  expect(state().entities.group).toMatchObject({ emails: [], events: [] });

  // Opened again, and made an admin meanwhile.
  membershipOf(await testServer.world(), RUNNERS, memberIdOf(RUNNERS, userId))?.roles.push(ERole.Admin);
  dispatch(open(RUNNERS));
  await isOpen(RUNNERS);
  expect(isGroupAdmin(state())).toBe(true);
});

test('the group that was asked for last is open, whichever page asked', async () => {
  await launch(ORGANISER);
  const chats = () => seen(/POST .*\/channels/).map(({ path }) => path.split('/').at(-2));
  const kickers = (await testServer.world()).groups.find(({ id }) => id === KICKERS);
  Object.assign(kickers ?? {}, { channelId: null });
  const first = testServer.holdAnswer(new RegExp(`/groups/${RUNNERS}$`));
  dispatch(open(RUNNERS), does.dispatchSelectGroup(EASTSIDE), does.dispatchSelectGroup(KICKERS));
  await isOpen(KICKERS);
  await until(() => expect(chats()).toEqual([String(KICKERS)]));
  first.release();
  await heard(new RegExp(`/groups/${RUNNERS}$`));
  expect(state().group.selectedGroup?.id).toBe(KICKERS);

  testServer.fail(/\/groups\/\d+$/, 500, '', 2);
  dispatch(open(RUNNERS));
  await until(() => expect(state().common.globalModal.text).toContain('There was an error fetching your group.'));
  dispatch(does.dispatchSelectGroup(RUNNERS));
  await heard(new RegExp(`/groups/${RUNNERS}$`), 3);
  expect(state().group.selectedGroup?.id).toBe(KICKERS);

  dispatch(does.dispatchSelectGroup());
  expect(state().group.selectedGroup).toBeUndefined();
  expect(isGroupAdmin(state())).toBeUndefined();
});

test('whoever looks at a sister group as the same child sees its events, and is counted once', async () => {
  await launch(PARENT);
  const visits = (groupId: number) => seen(new RegExp(`/groups/${groupId}/members/\\d+/visit`));
  const pages = (groupId: number) => seen(new RegExp(`/groups/${groupId}/members/\\d+/events`));
  dispatch(open(EASTSIDE));
  await isOpen(EASTSIDE);
  await until(() => expect(visits(EASTSIDE)).toHaveLength(1));
  const theo = state().group.myMembers?.find(({ firstName }) => firstName === 'Theo');
  if (!theo) throw new Error('Theo is missing');
  dispatch(does.selectMemberUserAction(theo));

  dispatch(open(EASTSIDE_U10));
  await isOpen(EASTSIDE_U10);
  expect(state().group.selectedMember).toMatchObject({ id: theo.id, groupId: EASTSIDE_U10 });
  await until(() => expect(visits(EASTSIDE_U10)).toHaveLength(1));
  await until(() => expect(state().group.selectedGroupMetaData?.subGroups).toHaveLength(2));

  // Opened again, the group has the subgroups of now.
  const { groups } = await testServer.world();
  Object.assign(groups.find(({ id }) => id === EASTSIDE_U10) ?? {}, { name: 'Eastside U11' });
  dispatch(open(EASTSIDE_U10));
  await heard(new RegExp(`/groups/${EASTSIDE_U10}/members$`), 2);
  const names = () => state().group.selectedGroupMetaData?.subGroups.map(({ name }) => name);
  await until(() => expect(names()).toContain('Eastside U11'));
  expect([visits(EASTSIDE_U10).length, pages(EASTSIDE_U10).length]).toEqual([1, 1]);
});

test('whoever leaves a group for one child stays in it for the other', async () => {
  await launch(PARENT);
  const eastside = () => state().group.myGroups?.find(({ id }) => id === EASTSIDE)?.members;
  const names = () => eastside()?.map(({ firstName }) => firstName);
  dispatch(does.dispatchGetMyGroups(userId));
  await until(() => expect(names()).toEqual(['Dana', 'Theo', 'Ada']));
  const theo = eastside()?.[1]?.id ?? 0;
  const list = testServer.hold(/^GET .*\/users\/\d+\/groups/);
  dispatch(does.dispatchLeaveGroup({ userId, groupId: EASTSIDE, memberId: theo }));
  await list.reached;
  expect(names()).toEqual(['Dana', 'Ada']);
  list.release();
  await allHeard();
  expect(names()).toEqual(['Dana', 'Ada']);
});

/** Opens a group with three pages of coming events. */
async function openBusyGroup() {
  await launch(ORGANISER);
  const world = await testServer.world();
  const next = world.events.find((event) => event.groupId === KICKERS && !hasStarted(event));
  if (!next) throw new Error('The group has no event to come');
  for (let id = 9001; id <= 9045; id++) world.events.push({ ...next, id });
  const ids = () => state().entities.group.events.map(({ id }) => id);
  dispatch(open(KICKERS));
  await until(() => expect(ids()).toHaveLength(20));
  return { world, next, ids };
}

test('when an event has ended since the first page was read, the next page skips none', async () => {
  const { world, next, ids } = await openBusyGroup();
  world.events = world.events.filter(({ id }) => id !== next.id);
  dispatch(does.getSelectedGroupEventsAction(true));
  await until(() => expect(ids().length).toBeGreaterThan(20));
  dispatch(does.getSelectedGroupEventsAction(true));
  await until(() => expect(ids().filter((id) => id > 9000)).toHaveLength(45));
});

test('events come page by page; whoever asks anew gets the new list', async () => {
  const { next, ids } = await openBusyGroup();
  const pages = /\/members\/\d+\/events/;
  dispatch(does.getSelectedGroupEventsAction(true), does.getSelectedGroupEventsAction(true));
  await until(() => expect(ids()).toHaveLength(40));
  expect(new Set(ids()).size).toBe(40);
  expect(seen(pages)).toHaveLength(2);

  // Whoever returns to the list keeps their place.
  next.title = 'Moved to field 9';
  dispatch(does.getSelectedGroupEventsAction(false, true, 2));
  await heard(pages, 4);
  expect(ids()).toHaveLength(40);
  expect(state().entities.group.events.map(({ title }) => title)).toContain('Moved to field 9');

  const further = testServer.holdAnswer(pages);
  dispatch(does.getSelectedGroupEventsAction(true));
  await further.reached;
  dispatch(does.getSelectedGroupEventsAction(false, false));
  await until(() => expect(ids().length).toBeLessThan(40));
  further.release();
  await heard(pages, 6);
  expect(ids()).not.toContain(next.id);

  testServer.fail(pages);
  dispatch(does.getSelectedGroupEventsAction());
  await heard(pages, 7);
  expect(ids()).not.toContain(next.id);
});

test('e-mails are listed, sent and deleted', async () => {
  await launch(ORGANISER);
  const world = await testServer.world();
  const [first] = world.groupEmails.filter(({ groupId }) => groupId === KICKERS);
  if (!first) throw new Error('The group has no e-mail');
  for (let id = 9001; id <= 9025; id++) world.groupEmails.push({ ...first, id });
  const ids = () => state().entities.group.emails.map(({ id }) => id);
  const isQuiet = () => until(() => expect(state().ui.group.fetchingEmails).toBe(false));
  dispatch(open(KICKERS));
  await isOpen(KICKERS);

  dispatch(does.getEmailsAction(KICKERS, 1));
  expect(state().ui.group.fetchingEmails).toBe(true);
  await isQuiet();
  expect(state().entities.group.emailsMetaData).toMatchObject({ pageNumber: 1, hasNextPage: true });
  // Another admin has deleted all that stood on the next page, which some back ends answer without a body.
  testServer.answer(/\/messages\?page=2/, '');
  dispatch(does.getEmailsAction(KICKERS, 2));
  await isQuiet();
  expect(state().entities.group.emailsMetaData).toMatchObject({ hasNextPage: false });
  dispatch(does.getEmailsAction(KICKERS, 1));
  await isQuiet();
  dispatch(does.getEmailsAction(KICKERS, 2));
  await isQuiet();
  const all = world.groupEmails.filter(({ groupId }) => groupId === KICKERS).map(({ id }) => id);
  expect(ids()).toEqual(all.reverse());
  dispatch(does.getEmailsAction(KICKERS, 1, undefined, 2));
  await isQuiet();
  expect(ids()).toEqual(all);

  testServer.fail(/\/messages/);
  dispatch(does.getEmailsAction(KICKERS, 1));
  await isQuiet();
  dispatch(does.getEmailsAction(KICKERS));
  await isQuiet();
  expect(ids()).toEqual(all);

  const email = { subject: 'Sunday', body: 'We start at nine.', from: first.from, to: first.to };
  dispatch(does.sendEmailAction(email));
  await until(() => expect(state().entities.group.emails[0]).toMatchObject(email));
  expect(state().common.globalModal.text).toBe('The email has been successfully sent');
  dispatch(does.deleteEmailAction(first.id));
  await until(() => expect(ids()).not.toContain(first.id));
  expect(ids()).toHaveLength(all.length);

  testServer.fail(/POST .*\/messages/);
  dispatch(does.sendEmailAction(email));
  await until(() => expect(state().common.globalModal.headerText).toBe('Failed'));
  expect(ids()).toHaveLength(all.length);
});

/** The back end carries a write out, and answers nothing. */
const emptyAnswer = (body: unknown, { method }: { method: string }) => (method === 'GET' ? body : undefined);

test('an e-mail whose answer is lost or empty goes out once', async () => {
  await launch(ORGANISER);
  const world = await testServer.world();
  const [first] = world.groupEmails.filter(({ groupId }) => groupId === KICKERS);
  if (!first) throw new Error('The group has no e-mail');
  dispatch(open(KICKERS));
  await isOpen(KICKERS);
  dispatch(does.getEmailsAction(KICKERS, 1));
  await allHeard();
  const email = { subject: first.subject, body: first.body, from: first.from, to: first.to };
  const sent = () => world.groupEmails.filter(({ subject }) => subject === first.subject).length;

  testServer.loseAnswer(/POST .*\/messages/);
  await run(app, does.sendEmailAction(email));
  expect(state().common.globalModal.text).toBe('The email has been successfully sent');
  expect(state().entities.group.emails[0]).toMatchObject(email);
  expect(sent()).toBe(2);

  // Nobody can tell now, so the next press looks before it sends.
  await allHeard();
  testServer.loseAnswer(/POST .*\/messages/);
  testServer.fail(/GET .*\/messages/, 503, '', 2);
  await run(app, does.sendEmailAction(email));
  expect(state().common.globalModal.text).toContain('We could not check whether your email was sent.');
  await run(app, does.sendEmailAction(email));
  expect(state().common.globalModal.text).toBe('The email has been successfully sent');
  expect(sent()).toBe(3);

  testServer.rewrite = emptyAnswer;
  await run(app, does.sendEmailAction(email));
  expect(sent()).toBe(4);
  expect(state().entities.group.emails[0]?.id).toBe(world.groupEmails.at(-1)?.id);
});

const OPEN_ENDS = ['its answer is lost', 'its answer is empty', 'another admin was faster'];
test.each(OPEN_ENDS)('a deleted e-mail is unlisted if %s', async (how) => {
  await launch(ORGANISER);
  dispatch(open(KICKERS));
  await isOpen(KICKERS);
  dispatch(does.getEmailsAction(KICKERS, 1));
  await allHeard();
  const [first, ...others] = state().entities.group.emails;
  const world = await testServer.world();
  if (how === 'its answer is lost') testServer.loseAnswer(/DELETE .*\/messages/);
  else if (how === 'its answer is empty') testServer.rewrite = emptyAnswer;
  else world.groupEmails = world.groupEmails.filter(({ id }) => id !== first?.id);
  await run(app, does.deleteEmailAction(first?.id ?? 0));
  expect(state().entities.group.emails).toEqual(others);
});

test('several groups of a list are joined side by side', async () => {
  await launch(ORGANISER);
  testServer.fail(new RegExp(`POST .*/groups/${LITTLE_KICKS}/members`));
  dispatch(...[ARROYO, BURBANK_FUTSAL, LITTLE_KICKS].map(does.joinGroupListAction));
  expect(state().ui.group.pendingGroups).toEqual([ARROYO, BURBANK_FUTSAL, LITTLE_KICKS]);
  await until(() => expect(state().ui.group.pendingGroups).toEqual([]));
  const byId = [...state().ui.group.joinedGroups].sort((one, other) => one.id - other.id);
  expect(byId).toEqual([
    { id: ARROYO, status: EMemberStatus.Requested },
    { id: BURBANK_FUTSAL, status: EMemberStatus.Enabled },
  ]);
});

test('the two flows that the app does not start work once they are started', async () => {
  await launch(ORGANISER);
  const flows = createSagaMiddleware();
  const store = configureStore({ reducer: rootReducer, preloadedState: state(), middleware: () => new Tuple(flows) });
  const running = flows.run(flowRoot(getGroups, joinGroup, getMyGroups));
  onTestFinished(() => running.cancel());
  const ids = () => store.getState().group.myGroups?.map(({ id }) => id);

  store.dispatch(does.joinGroupAction(BURBANK_FUTSAL));
  await until(() => expect(ids()).toContain(BURBANK_FUTSAL));
  expect(ids()).not.toContain(ARROYO);
  store.dispatch(does.dispatchGetGroups('', 20, 1));
  await until(() => expect(ids()).toContain(ARROYO));
});

test('nothing of a group outlives the sign-out', async () => {
  app = createAppStore();
  const { group, entities, ui } = state();
  app.stop();
  await launch(ORGANISER);
  dispatch(open(KICKERS), does.dispatchGetMyGroups(userId));
  await isOpen(KICKERS);
  dispatch(does.getEmailsAction(KICKERS, 1));
  await until(() => expect(state().entities.group.emails).not.toHaveLength(0));

  await allHeard();
  const late = testServer.holdAnswer(/\/(groups|messages)/, 3);
  dispatch(open(EASTSIDE), does.dispatchGetMyGroups(userId), does.getEmailsAction(EASTSIDE, 1));
  await late.reached;
  dispatch(SignOutRequest());
  await allHeard();
  late.release();
  await allHeard();
  expect([state().group, state().entities.group, state().ui.group]).toEqual([group, entities.group, ui.group]);
});
