import { askAs } from '@server/testing/ask';
import { testServer } from '@server/testing/server';
import { EASTSIDE, groupById, KICKERS, sampleClubId } from '@server/world/groups';
import { memberIdOf } from '@server/world/members';
import { ORGANISER, PARENT, PLAYER } from '@server/world/people';
import { beforeEach, expect, test } from 'vitest';

beforeEach(() => testServer.reset());

test('a guardian who is given an address is invited to it', async () => {
  const world = await testServer.world();
  const child = world.members.find(({ userId, firstName }) => userId === PARENT && firstName === 'Ada');
  const guardian = { id: 777, firstName: 'Sam', lastName: 'Hill', email: '', phone: null, relation: 'Aunt' };
  child?.memberUsers.push({ ...guardian, isPrimary: false });
  const save = (changes: object) =>
    askAs('organiser', `PUT 5.1/groups/${EASTSIDE}/members/${child?.id}/memberusers/777`, { ...guardian, ...changes });
  await save({ email: 'sam@mail.test' });
  expect(world.mails).toMatchObject([{ to: 'sam@mail.test', subject: 'Join Eastside United on Quorvel' }]);
  await save({ email: 'sam@mail.test', relation: 'Grandmother' });
  expect(world.mails).toHaveLength(1);
});

test('a subgroup for which no privacy was chosen is not open to everybody', async () => {
  const { body } = await askAs('organiser', `POST 5.8/clubs/${sampleClubId(EASTSIDE)}/groups`, {
    memberId: memberIdOf(EASTSIDE, ORGANISER),
    groups: [{ name: 'Toddlers' }, { name: 'Parents', groupPrivacy: 'Public' }],
  });
  expect(body.items).toMatchObject([{ groupPrivacy: 'Private' }, { groupPrivacy: 'Public' }]);
});

test('a group whose representative has left is represented by its owner', async () => {
  const world = await testServer.world();
  const representative = async () => (await askAs('organiser', `GET 5.8/groups/${KICKERS}`)).body.representative.id;
  Object.assign(groupById(world, KICKERS) ?? {}, { representativeId: PLAYER });
  expect(await representative()).toBe(PLAYER);
  await askAs('player', `DELETE 5.1/users/${PLAYER}/groups/${KICKERS}/members`);
  expect(await representative()).toBe(ORGANISER);
});
