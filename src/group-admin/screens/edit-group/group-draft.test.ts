import { expect, test } from 'vitest';
import { ERole, EYouthGroup } from '@/foundation/enums';
import type { GroupInfo } from '@/groups/records';
import { updateOf } from '../../components/group-update';
import { canBeSaved, draftOf, type GroupDraft, representativeOf, withDraft } from './group-draft';

const user = { userId: 1, fullName: 'Maya Torres' };
const representative = { id: 8, firstName: 'Sam', lastName: 'Okafor' };
const sam = { userId: 8, fullName: 'Sam Okafor', roles: [ERole.Admin] };

const group = {
  name: 'Kickers',
  description: 'Sundays',
  photo: { name: 'field' },
  location: { address: 'Burbank, CA, USA' },
  groupPrivacy: 'Closed',
  boardPrivacy: 'Private',
  filters: { sports: [{ id: 4 }], topics: [{ id: 100 }, { id: 102 }] },
} as GroupInfo;

test.each([
  ['who is an admin stays', representative, [sam], 8],
  ['stays while the admins are not known', representative, undefined, 8],
  ['who is no admin any more gives way to the user', representative, [{ ...sam, roles: [] }], 1],
  ['who is missing gives way to the user', undefined, undefined, 1],
])('a representative %s', (_name, representative, admins, userId) => {
  expect(representativeOf({ representative }, admins, user).userId).toBe(userId);
});

test.each<[Partial<GroupDraft>, boolean, boolean]>([
  [{}, true, true],
  [{ description: '' }, true, false],
  [{ description: '' }, false, true],
  [{ name: '' }, false, false],
  [{ photo: undefined }, false, false],
  [{ sports: [] }, false, false],
])('with %j, in a primary group: %s, saving is possible: %s', (change, isPrimary, isPossible) => {
  expect(canBeSaved({ ...draftOf(group), ...change }, isPrimary)).toBe(isPossible);
});

test('an update keeps privacy and topics, and fills in the details that the group lacks', () => {
  expect(updateOf(withDraft({ ...group, representative }, draftOf(group)))).toEqual({
    ...group,
    representativeId: 8,
    filters: {
      groupType: 'PickupGroup',
      ageGroup: 'Mixed',
      youthGroup: 'None',
      genderGroup: 'Coed',
      sports: [4],
      topics: [100, 102],
    },
  });
});

test('an update keeps the age band of a youth subgroup', () => {
  const subgroup = { ...group, filters: { ...group.filters, youthGroup: EYouthGroup.U14 } };
  expect(updateOf(withDraft(subgroup, draftOf(subgroup))).filters.youthGroup).toBe('U14');
});
