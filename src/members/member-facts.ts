import dayjs from 'dayjs';
import { ERole } from '@/foundation/enums';
import { givenDateOfBirth } from '@/user/date-of-birth';
import type { MemberInfo, MemberSubgroupInfo, MemberUserInfo } from './records';

export const checkOwner = ({ roles }: Pick<MemberInfo, 'roles'>) => roles.includes(ERole.Owner);

export const getPrimaryMemberUser = (contacts: MemberUserInfo[] = []) => contacts.find(({ isPrimary }) => isPrimary);

/** "#7, Forward", as far as it is known. */
export const getMemberDetailText = (number?: string | number | null, position?: string | null): string | null =>
  [number && `#${number}`, position].filter(Boolean).join(', ') || null;

/** The names of the subgroups that a member belongs to. */
export const subgroupNamesOf = (groups: Pick<MemberSubgroupInfo, 'name' | 'isPrimary' | 'isPlayer'>[] = []) =>
  groups.filter(({ isPrimary, isPlayer }) => isPlayer && !isPrimary).map(({ name }) => name);

/** Uses only the date part of the stored value, so that the birthday is the same day in every time zone. */
export function birthdayOf(stored: string | null | undefined): dayjs.Dayjs | undefined {
  const day = givenDateOfBirth(stored)?.slice(0, 10);
  return day ? dayjs(day) : undefined;
}

export const storedBirthday = (picked: Date): string =>
  new Date(Date.UTC(picked.getFullYear(), picked.getMonth(), picked.getDate(), 0, picked.getMinutes())).toISOString();
