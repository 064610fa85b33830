/*
 * Tests the editing rules through written sequences of steps. `after` arranges the loaded groups
 * and applies each step to the result of the one before, and `sent` spells out what `changesOf`
 * returns, in order. Most expectations therefore cover what is sent, not just what is shown.
 */
import { expect, test } from 'vitest';
import { EMyGroupsSort } from '@/foundation/enums';
import { priorityOf } from '../../priority';
import type { GroupInfo } from '../../records';
import { myGroup, namesOf } from '../../testing/my-group';
import { type Arrangement, arrange, changesOf, hide, mayHide, pin, show, unpin } from './arrangement';

/**
 * `z` is loaded before `a`, so the result reveals sorting: "za" is the loaded order, "az" follows
 * a hide or show.
 */
const LOADED = [myGroup('p', 'Pinned'), myGroup('z'), myGroup('a', 'None'), myGroup('h', 'Hidden')];
const STEPS = { pin, unpin, hide, show };

/** Carries out steps such as "pin a, hide z". */
const after = (steps: string, loaded = LOADED) =>
  steps.split(', ').reduce((now: Arrangement, step) => {
    const [verb, name] = step.split(' ');
    // Looked up in the current lists, so that each step gets the copy with its latest priority, as
    // a press on the screen would.
    const group = [now.pinnedGroup, ...now.listedGroups, ...now.hiddenGroups].find((one) => one?.name === name);
    if (!group) throw new Error(`${name} is not on the screen.`);
    return STEPS[verb as keyof typeof STEPS](now, group, EMyGroupsSort.alphabetical);
  }, arrange(loaded));

const sent = (arrangement: Arrangement, now?: GroupInfo[]) =>
  changesOf(arrangement, now)
    .map((group) => `${group.name} ${priorityOf(group)}`)
    .join(', ');

// In "pin a, pin p" the first step records p, then a. The second moves a to the end as normal and
// then p as pinned, which gives "a Normal, p Pinned". Showing `a` again cancels its change because
// it was listed when loaded; showing `h` remains a change.
test.each([
  ['pin a', 'a|zp|h', 'p Normal, a Pinned'],
  ['pin a, pin p', 'p|za|h', 'a Normal, p Pinned'],
  ['unpin p', '|pza|h', 'p Normal'],
  ['unpin p, show h', '|ahpz|', 'p Normal, h Normal'],
  ['unpin p, hide p', '|az|hp', 'p Hidden'],
  ['hide a', 'p|z|ah', 'a Hidden'],
  ['hide a, show a', 'p|az|h', ''],
  ['show h, hide h, show h', 'p|ahz|', 'h Normal'],
  ['pin a, hide p, show p', 'a|pz|h', 'a Pinned, p Normal'],
])('"%s" shows %s (pinned|listed|hidden) and sends "%s"', (steps, shown, changes) => {
  const now = after(steps);
  expect([now.pinnedGroup?.name ?? '', namesOf(now.listedGroups), namesOf(now.hiddenGroups)].join('|')).toBe(shown);
  expect(sent(now)).toBe(changes);
});

test('a second pinned group becomes normal, but only along with a change', () => {
  // With p pinned first, q is listed. Hiding z adds q as a leftover pin, whereas pinning q records
  // it as a change of its own, so it is not sent twice.
  const loaded = [...LOADED, myGroup('q', 'Pinned')];
  expect(namesOf(arrange(loaded).listedGroups)).toBe('zaq');
  expect(sent(arrange(loaded))).toBe('');
  expect(sent(after('hide z', loaded))).toBe('z Hidden, q Normal');
  expect(sent(after('pin q', loaded))).toBe('p Normal, q Pinned');
});

test.each([
  ['pin a', 'p Normal, a Pinned, q Normal'],
  ['unpin p', 'p Normal'],
  ['hide a', 'a Hidden'],
])('"%s" sends "%s" where another device has pinned q meanwhile', (steps, changes) => {
  // Only "pin a" leaves a pinned group among the changes, so only there is the newer list
  // consulted. The other steps go by the loaded groups, which have no q.
  expect(sent(after(steps), [myGroup('p'), myGroup('q', 'Pinned')])).toBe(changes);
});

test('the last listed group can be hidden only beside a pinned one', () => {
  expect(mayHide(arrange([myGroup('a'), myGroup('h', 'Hidden')]))).toBe(false);
  expect(mayHide(arrange([myGroup('p', 'Pinned'), myGroup('a')]))).toBe(true);
});
