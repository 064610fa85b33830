/*
 * Pins down the rules behind the group page: what each privacy level opens to members and
 * outsiders, and where a long description is cut.
 */
import { expect, test } from 'vitest';
import { EGroupPrivacy } from '@/foundation/enums';
import { accessTo, excerptOf, privacyOf } from './page-rules';

// For outsiders private and closed are opposites: private hides the activities but offers to join,
// closed does the reverse. Membership lifts every restriction.
test.each([
  [EGroupPrivacy.None, false, { showsMemberCount: true, showsActivities: true, showsJoinBar: true }],
  [EGroupPrivacy.Public, false, { showsMemberCount: true, showsActivities: true, showsJoinBar: true }],
  [EGroupPrivacy.Private, false, { showsMemberCount: false, showsActivities: false, showsJoinBar: true }],
  [EGroupPrivacy.Closed, false, { showsMemberCount: false, showsActivities: true, showsJoinBar: false }],
  [EGroupPrivacy.Private, true, { showsMemberCount: true, showsActivities: true, showsJoinBar: true }],
  [EGroupPrivacy.Closed, true, { showsMemberCount: true, showsActivities: true, showsJoinBar: true }],
])('a %s group, seen by a member: %s', (groupPrivacy, isMember, access) => {
  expect(accessTo(privacyOf({ groupPrivacy }), isMember)).toEqual(access);
});

// The emoji takes two UTF-16 units, at indexes 99 and 100, so a plain cut after 100 would split
// it. The first link spans 81 to 105 and crosses the cut; the second ends exactly at 100 and
// stays.
test.each([
  ['99 characters stay whole', 'a'.repeat(99), undefined],
  ['100 characters are an excerpt', 'a'.repeat(100), `${'a'.repeat(100)} ...`],
  ['an emoji at the cut stays whole', `${'a'.repeat(99)}🏐b`, `${'a'.repeat(99)}🏐 ...`],
  ['a link at the cut is left out', `${'a'.repeat(80)} https://example.org/join`, `${'a'.repeat(80)}  ...`],
  [
    'a link before the cut stays',
    `${'a'.repeat(75)} https://example.org/join b`,
    `${'a'.repeat(75)} https://example.org/join ...`,
  ],
])('of a description, %s', (_name, description, excerpt) => {
  expect(excerptOf(description)).toBe(excerpt);
});
