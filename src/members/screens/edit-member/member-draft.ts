/*
 * Converts between a stored member and the values of the edit form. draftOf fills gaps in the
 * record with defaults, and bodyOf turns a draft back into what is sent. The functions in between
 * compare draft and record to tell what has changed, with roles handled apart from the other
 * details.
 */
import { EGenderV510, ERole } from '@/foundation/enums';
import { givenDateOfBirth } from '@/foundation/time/date-of-birth';
import type { MemberBody, MemberInfo, MemberUserInfo } from '../../records';

/**
 * Inputs work with strings, so number and position are '' here where the record has none. The two
 * flags stand for entries in the record's list of roles.
 */
export interface MemberDraft
  extends Pick<MemberInfo, 'firstName' | 'lastName' | 'gender' | 'dateOfBirth' | 'isActive'> {
  number: string;
  position: string;
  hasAdminRole: boolean;
  hasMembershipRole: boolean;
}

export const draftOf = (member: MemberInfo): MemberDraft => ({
  firstName: member.firstName ?? '',
  lastName: member.lastName ?? '',
  number: member.number ?? '',
  position: member.position ?? '',
  gender: member.gender ?? EGenderV510.None,
  dateOfBirth: givenDateOfBirth(member.dateOfBirth),
  isActive: member.isActive ?? false,
  hasAdminRole: member.roles.includes(ERole.Admin),
  hasMembershipRole: member.roles.includes(ERole.Membership),
});

/**
 * Listed apart because an emptied name counts as a change in getIsDetailChanged but not in
 * availableSubmit.
 */
const NAMES = ['firstName', 'lastName'] as const;

/** A record without a gender or an active state differs from the form's defaults, so that a save supplies them. */
function differsBesideNames(draft: MemberDraft, member: MemberInfo) {
  // Takes gender and isActive from the record without defaults. If isActive is missing, the draft
  // has false and stored has undefined, so they differ. A missing number is '' on both sides and
  // counts as unchanged.
  const stored = { ...draftOf(member), gender: member.gender, isActive: member.isActive };
  return (['number', 'position', 'dateOfBirth', 'gender', 'isActive'] as const).some(
    (name) => draft[name] !== stored[name],
  );
}

export const getIsDetailChanged = (draft: MemberDraft, member: MemberInfo) =>
  NAMES.some((name) => draft[name] !== member[name]) || differsBesideNames(draft, member);

/** The roles to add and to remove. */
export const roleChangesOf = (draft: MemberDraft, { roles }: MemberInfo) =>
  [
    { role: ERole.Admin, isWanted: draft.hasAdminRole },
    { role: ERole.Membership, isWanted: draft.hasMembershipRole },
  ].filter(({ role, isWanted }) => isWanted !== roles.includes(role));

/** Whether there is something to save. Emptying a name is no change. */
export const availableSubmit = (draft: MemberDraft, member: MemberInfo) =>
  NAMES.some((name) => draft[name] && draft[name] !== member[name]) ||
  differsBesideNames(draft, member) ||
  roleChangesOf(draft, member).length > 0;

/**
 * Drops the role flags, so they don't end up in the body. An emptied number or position is sent as
 * null, while '0' stays '0', being a string that isn't empty. The photo comes from the record, as
 * the draft has none.
 */
export function bodyOf(draft: MemberDraft, { photo }: MemberInfo, memberUser: MemberUserInfo): MemberBody {
  const { hasAdminRole, hasMembershipRole, number, position, ...details } = draft;
  return { ...details, photo, number: number || null, position: position || null, memberUser };
}
