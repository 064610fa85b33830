import { expect, test } from 'vitest';
import { type Recipients, startWith, toggleAll, toggleOne } from './recipients';

const person = (memberId: number) => ({ memberId, name: `Member ${memberId}`, photo: '' });
const plain = ({ isAll, picked }: Recipients) => [isAll, picked.map(({ memberId }) => memberId)];

test.each([
  ['everybody, in another order', [2, 1], [1, 2], true],
  ['as many people, but not the same', [1, 3], [1, 2], false],
  ['somebody who has left, too', [1, 2, 3], [1, 2], false],
  ['nobody, in a group without contacts', [], [], true],
])('an earlier choice of %s: "All Members" follows the people', (_, chosen, contacts, isAll) => {
  expect(startWith(chosen.map(person), contacts.map(person)).isAll).toBe(isAll);
});

test.each<[string, (number | 'all')[], boolean, number[]]>([
  ['keeps the order of the ticks', [3, 1, 2], false, [3, 1, 2]],
  ['unticks with a second press', [3, 1, 3], false, [1]],
  ['leaves all the others when one of all is unticked', [3, 'all', 2], false, [1, 3]],
  ['empties the choice when "All Members" is unticked', [1, 'all', 'all'], false, []],
])('picking %s', (_, presses, isAll, picked) => {
  const contacts = [1, 2, 3].map(person);
  const choice = presses.reduce(
    (before, row) => (row === 'all' ? toggleAll(before) : toggleOne(before, person(row), contacts)),
    startWith([], contacts),
  );
  expect(plain(choice)).toEqual([isAll, picked]);
});
