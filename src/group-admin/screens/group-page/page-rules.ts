import { EGroupPrivacy } from '@/foundation/enums';
import { getAgeHelper, getGenderCompositionHelper, getGroupTypeHelper } from '@/foundation/labels/option-labels';
import type { GroupInfo } from '@/groups/records';
import { splitAtWebLinks } from '@/ui/text/web-links';

/** A group without a privacy setting is public. */
export const privacyOf = ({ groupPrivacy }: Pick<GroupInfo, 'groupPrivacy'>): EGroupPrivacy =>
  groupPrivacy === EGroupPrivacy.None ? EGroupPrivacy.Public : groupPrivacy;

/** What the page shows of a group, to its members and to everybody else. */
export const accessTo = (privacy: EGroupPrivacy, isMember: boolean) => ({
  showsMemberCount: isMember || privacy === EGroupPrivacy.Public,
  showsActivities: isMember || privacy !== EGroupPrivacy.Private,
  showsJoinBar: isMember || privacy !== EGroupPrivacy.Closed,
});

export const tagsOf = ({ filters }: GroupInfo) => [
  getGroupTypeHelper(filters.groupType).label,
  getAgeHelper(filters.ageGroup).label,
  getGenderCompositionHelper(filters.genderGroup).label,
];

const EXCERPT_LENGTH = 100;

/**
 * The start of a long description; undefined for a short one. No emoji is cut in two, and no link, which would then lead to
 * another address.
 */
export function excerptOf(description: string): string | undefined {
  const characters = [...description];
  if (characters.length < EXCERPT_LENGTH) return undefined;
  const { length } = characters.slice(0, EXCERPT_LENGTH).join('');
  const cutLink = splitAtWebLinks(description).find(
    ({ address, start, text }) => address && start < length && start + text.length > length,
  );
  return `${description.slice(0, cutLink?.start ?? length)} ...`;
}
