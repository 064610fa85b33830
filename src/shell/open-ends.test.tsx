// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { KICKERS } from '@server/world/groups';
import { beforeEach, expect, test } from 'vitest';
import { allHeard } from '@/foundation/testing/under-way';
import { getGroupHomeAction } from '@/groups/actions';
import { field, open, openAppAs, press, resetTestData, sees, standsOn, type } from './testing/open-app';

beforeEach(resetTestData);

test('where nobody knows whether a save was done, the pages behind show what stands', async () => {
  const { store } = await openAppAs('organiser');
  store.dispatch(getGroupHomeAction(1, KICKERS));
  await allHeard();
  await open('GroupSettings');
  await press('Edit Info');
  await type('Group Name*', 'Sunday Kickers');
  const reads = new RegExp(`^GET .*/groups/${KICKERS}$`);
  // The answer is both held and lost: the hold gives the test time to cut the reads before the app
  // notices that no answer comes.
  const saved = testServer.holdAnswer(/^PUT .*\/clubs\//);
  testServer.loseAnswer(/^PUT .*\/clubs\//);
  await press('Save');
  await saved.reached;
  // Without these reads the app can't find out whether the name was saved, and has to tell the
  // user so.
  testServer.cut(reads, 2);
  saved.release();
  await sees(/^We got no answer.*try again/);
  await press(/^ok$/i);
  await press('Back');
  await press('Discard');
  // The typed draft has been discarded, so this name comes from the data behind the form and not
  // from the typing.
  await press('Edit Info');
  expect(field('Group Name*').value).toBe('Sunday Kickers');
});

test('a save is sent again without an answer, and leaves what another admin has saved meanwhile', async () => {
  // This is the server's own record and not a copy: the test changes it below and reads the saved
  // name from it.
  const group = (await testServer.world()).groups.find(({ id }) => id === KICKERS);
  const { store } = await openAppAs('organiser');
  store.dispatch(getGroupHomeAction(1, KICKERS));
  await allHeard();
  await open('GroupSettings');
  await press('Edit Info');
  await type('Group Name*', 'Sunday Kickers');
  const saved = testServer.holdAnswer(/^PUT .*\/clubs\//);
  testServer.loseAnswer(/^PUT .*\/clubs\//);
  await press('Save');
  await saved.reached;
  // The other admin's change falls between the first write and its repetition. A repeated write
  // with the old description would undo it.
  Object.assign(group ?? {}, { description: 'Every week, in the rain too.' });
  saved.release();
  await standsOn('GroupSettings');
  expect(group).toMatchObject({ name: 'Sunday Kickers', description: 'Every week, in the rain too.' });
});
