import { EAgeGroup, EGenderComposition, EGroupType, ERole, EYouthGroup } from '@/foundation/enums';
import type { GroupInfo } from '@/groups/records';
import type { MemberInfo } from '@/members/records';
import type { GroupDetails } from '../../components/group-details';

export interface Representative {
  userId: number;
  fullName: string;
}

export interface GroupDraft extends GroupDetails, Pick<GroupInfo, 'name' | 'description' | 'photo' | 'location'> {}

export const draftOf = ({ name, description, photo, location, filters }: GroupInfo): GroupDraft => ({
  name: name ?? '',
  description: description ?? '',
  photo,
  location,
  sports: filters.sports ?? [],
  groupType: filters.groupType ?? EGroupType.Pickup,
  ageGroup: filters.ageGroup ?? EAgeGroup.Mixed,
  genderGroup: filters.genderGroup ?? EGenderComposition.Co,
});

/**
 * Who represents the group unless another is chosen. The user steps in where there is nobody, or where the representative is
 * no admin any more. Without the list of admins that is not known, and the representative stays.
 */
export function representativeOf(
  { representative }: Pick<GroupInfo, 'representative'>,
  admins: Pick<MemberInfo, 'userId' | 'fullName' | 'roles'>[] | undefined,
  user: Representative,
): Representative {
  if (!representative?.id) return user;
  const { id: userId, firstName, lastName } = representative;
  if (!admins) return { userId, fullName: `${firstName} ${lastName}` };
  const admin = admins.find((member) => member.userId === userId && member.roles.includes(ERole.Admin));
  return admin ? { userId, fullName: admin.fullName } : user;
}

/** The id to save where the user has chosen nobody: whom another admin has chosen meanwhile, or else who was `shown`. */
export function keptRepresentative(
  found: Pick<GroupInfo, 'representative'>,
  current: Pick<GroupInfo, 'representative'>,
  shown: Representative,
): number {
  const id = current.representative?.id;
  return id && id !== found.representative?.id ? id : shown.userId;
}

/** Only a subgroup may do without a description. */
export const canBeSaved = ({ name, description, photo, location, sports }: GroupDraft, isPrimary: boolean) =>
  Boolean(name.trim() && (description.trim() || !isPrimary) && photo && location && sports.length > 0);

/** The group as the user has edited it. What is not named here becomes one of its filters. */
export function withDraft(group: GroupInfo, { name, description, photo, location, ...details }: GroupDraft): GroupInfo {
  const youthGroup = group.filters.youthGroup ?? EYouthGroup.None;
  const filters = { ...group.filters, ...details, youthGroup };
  return { ...group, name: name.trim(), description, photo, location, filters };
}
