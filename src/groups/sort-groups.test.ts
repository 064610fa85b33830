/*
 * Runs `sortGroups` on four groups, once for each of three orders and once for an order it does
 * not know, which must leave the array's own order.
 */
import { expect, test } from 'vitest';
import { EGroupPriority, EMyGroupsSort } from '@/foundation/enums';
import type { GroupInfo } from './records';
import { sortGroups } from './sort-groups';

const group = (name: string, visitCount: number, onJoined: string, priority = EGroupPriority.Normal) =>
  ({ name, members: [{ visitCount, onJoined, priority }] }) as GroupInfo;

/**
 * Frozen because the cases share it: a sort in place would throw. In alphabetical order "ants"
 * comes before "Dolphins" only if case is ignored.
 */
const groups = Object.freeze([
  group('cobras', 3, '2026-01-03'),
  group('Badgers', 2, '2026-01-01', EGroupPriority.Pinned),
  group('Dolphins', 9, '2026-01-02', EGroupPriority.Hidden),
  group('ants', 5, '2026-01-09'),
]) as GroupInfo[];

test.each([
  [EMyGroupsSort.alphabetical, ['Badgers', 'ants', 'cobras', 'Dolphins']],
  [EMyGroupsSort.mostVisited, ['Badgers', 'Dolphins', 'ants', 'cobras']],
  [EMyGroupsSort.recent, ['Badgers', 'ants', 'cobras', 'Dolphins']],
  ['by-colour', ['cobras', 'Badgers', 'Dolphins', 'ants']],
])('%s: the pinned group, then the others in their order', (sort, expected) => {
  expect(sortGroups(groups, sort).map(({ name }) => name)).toEqual(expected);
});
