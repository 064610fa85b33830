/*
 * Checks the lookup on small lists of names, then through the server, by counting how often one
 * record of a large world is read.
 */
import { askAs } from '@server/testing/ask';
import { crowd } from '@server/testing/crowd';
import { testServer } from '@server/testing/server';
import { expect, test } from 'vitest';
import { lookupBy } from './lookup';

test('a lookup follows the changes of its list', () => {
  const withInitial = lookupBy((name: string) => name[0]);
  const names = ['Ada', 'Leo'];
  expect([withInitial(names, 'A'), withInitial(names, 'M')]).toEqual([['Ada'], []]);
  names.push('Amy');
  expect(withInitial(names, 'A')).toEqual(['Ada', 'Amy']);
  // Length 3 is what the index was built for, so only the new last item, "Abe" after "Amy", shows
  // that it is out of date.
  names.shift();
  names.push('Abe');
  expect(withInitial(names, 'A')).toEqual(['Amy', 'Abe']);
  expect(withInitial(['Ann', 'Leo', 'Abe'], 'A')).toEqual(['Ann', 'Abe']);
});

test.each([
  ['rsvps', '6/users/2/events'],
  ['rsvps', '5.6/users/2/rsvps/all/events?startYear=2000&startMonth=1'],
  ['payments', '5.6/users/2/rsvps/all/events?startYear=2000&startMonth=1'],
  ['payments', '5.5/users/1/products'],
] as const)('the %s are gone through a few times for %s, not once for each event', async (part, list) => {
  await testServer.reset();
  const world = await testServer.world();
  crowd(world, 1000);
  const [first] = world[part];
  let looks = 0;
  // Counts each property read of the first record, which grows with every pass over the list.
  const watched = new Proxy(first ?? {}, {
    get(record, name) {
      looks++;
      return Reflect.get(record, name);
    },
  });
  // A new array takes the watched record in, since the proxy is another object than the stored
  // one.
  Object.assign(world, { [part]: [watched, ...world[part].slice(1)] });
  expect((await askAs(list.includes('users/1') ? 'organiser' : 'player', `GET ${list}`)).status).toBe(200);
  expect(looks).toBeLessThan(100);
});
