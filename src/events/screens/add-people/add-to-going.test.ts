/*
 * Checks which existing answer `answerToChange` picks when several people share one account.
 */
import { expect, test } from 'vitest';
import { ERSVPStatus } from '@/foundation/enums';
import type { RsvpInfo } from '../../records';
import { answerToChange } from './add-to-going';

const answer = (name: string, memberId: number | null, userId: number) => ({
  name,
  memberId,
  user: { id: userId, firstName: 'Dana', lastName: 'Ito' } as RsvpInfo['user'],
  rsvpStatus: ERSVPStatus.NotGoing,
});

const answers = [
  answer('of the sister', 11, 5),
  answer('of the brother', 12, 5),
  answer('of the parent, from outside', null, 5),
  answer('without an account', null, 0),
];

// Milo shares account 5 but matches neither a member id nor the parent's name, so nothing is
// found. In the last row the name matches, yet user id 0 stands for no account and rules the
// answer out.
test.each([
  [12, 5, 'Theo', 'of the brother'],
  [13, 5, 'Milo', undefined],
  [14, 5, 'Dana', 'of the parent, from outside'],
  [16, 0, 'Dana', undefined],
])('adding member %i of user %i, called %s, changes the answer: %s', (id, userId, firstName, name) => {
  expect(answerToChange({ id, userId, firstName, lastName: 'Ito' }, answers)?.name).toBe(name);
});
