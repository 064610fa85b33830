/*
 * Checks how sectionsOf splits a user's groups into the pinned one and the listed ones, and when
 * it offers editing.
 */
import { expect, test } from 'vitest';
import { myGroup, namesOf } from '../../testing/my-group';
import { sectionsOf } from './sections';

// After the case name and the groups come the pinned name, the listed names run together, and
// canEdit. A pinned group counts as pinned only in first place; elsewhere it is listed.
test.each([
  ['no groups', [], undefined, '', false],
  ['all kinds', [myGroup('p', 'Pinned'), myGroup('b', 'None'), myGroup('h', 'Hidden'), myGroup('a')], 'p', 'ba', true],
  ['a pinned group that is not the first', [myGroup('a'), myGroup('p', 'Pinned')], undefined, 'ap', true],
  ['two pinned groups', [myGroup('p', 'Pinned'), myGroup('q', 'Pinned'), myGroup('a')], 'p', 'qa', true],
  ['a group of an unknown priority', [myGroup('m', 'Muted' as never)], undefined, 'm', true],
  ['only a pinned group', [myGroup('p', 'Pinned')], 'p', '', false],
  ['a hidden group to get back', [myGroup('p', 'Pinned'), myGroup('h', 'Hidden')], 'p', '', true],
])('the tab of a user with %s', (_case, myGroups, pinned, listed, isEditable) => {
  const { pinnedGroup, groups, canEdit } = sectionsOf(myGroups);
  expect([pinnedGroup?.name, namesOf(groups), canEdit]).toEqual([pinned, listed, isEditable]);
});
