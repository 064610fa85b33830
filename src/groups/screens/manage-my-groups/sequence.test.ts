/*
 * Toggles one group twice and checks the order of ids, the listed names and the recorded changes
 * after each step.
 */
import { expect, test } from 'vitest';
import { myGroup, namesOf } from '../../testing/my-group';
import { idsOf, listedOf, toggleHidden } from './sequence';

test('the order holds the listed groups, then the hidden ones; a group toggled twice has not changed', () => {
  const [a, b] = [myGroup('a'), myGroup('b')];
  const hidden = toggleHidden({ groups: [myGroup('p', 'Pinned'), a, b], changed: [] }, a);
  expect([idsOf(hidden), namesOf(hidden.changed)]).toEqual([[b.id, a.id], 'a']);

  // The direction of the toggle comes from the group passed in, so it must carry its Hidden
  // priority here.
  const shown = toggleHidden(hidden, myGroup('a', 'Hidden'));
  expect([namesOf(listedOf(shown)), shown.changed]).toEqual(['ab', []]);
});
