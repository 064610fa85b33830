import { expect, test } from 'vitest';
import { ERSVPStatus } from '@/foundation/enums';
import { answerToChange } from './add-to-going';

const { Going, NotGoing } = ERSVPStatus;

const answers = [
  { name: 'of the sister', memberId: 11, userId: 5, rsvpStatus: NotGoing },
  { name: 'of the brother', memberId: 12, userId: 5, rsvpStatus: NotGoing },
  { name: 'from outside', memberId: null, userId: 6, rsvpStatus: NotGoing },
  { name: 'going from outside', memberId: null, userId: 7, rsvpStatus: Going },
  { name: 'without an account', memberId: null, userId: 0, rsvpStatus: NotGoing },
];

test.each([
  [12, 5, 'of the brother'],
  [13, 5, undefined],
  [14, 6, 'from outside'],
  [15, 7, undefined],
  [16, 0, undefined],
])('adding member %i of user %i changes the answer: %s', (id, userId, name) => {
  expect(answerToChange({ id, userId }, answers)?.name).toBe(name);
});
