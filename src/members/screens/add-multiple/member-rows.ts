import { nameError } from '@/foundation/text/names';
import { emailAddressValidation } from '@/foundation/text/validators';
import type { MemberRowInfo } from '@/groups/records';
import { EMAIL_MISSING, FIRST_NAME_MISSING, LAST_NAME_MISSING } from '../../texts/messages';
import { trimmed } from '../../trimmed';

const EMPTY_ROW: MemberRowInfo = { firstName: '', lastName: '', email: '' };

export const FIRST_ROWS = Array.from({ length: 5 }, () => EMPTY_ROW);

export const hasNames = (row?: MemberRowInfo) => Boolean(row?.firstName && row.lastName);

/** Typing into the third row from the end adds one, so that the list stays ahead of the user. */
export function withChange(rows: MemberRowInfo[], index: number, change: Partial<MemberRowInfo>): MemberRowInfo[] {
  const changed = rows.map((row, at) => (at === index ? { ...row, ...change } : row));
  return index === rows.length - 3 ? [...changed, EMPTY_ROW] : changed;
}

/** An empty row is fine. One that was begun needs all three fields. */
export function errorsOf(row: MemberRowInfo): Partial<MemberRowInfo> {
  const { firstName, lastName, email } = trimmed(row);
  if (!firstName && !lastName && !email) return {};
  const emailError = emailAddressValidation(email) ? undefined : 'Invalid Email';
  return {
    firstName: firstName ? nameError(firstName) : FIRST_NAME_MISSING,
    lastName: lastName ? nameError(lastName) : LAST_NAME_MISSING,
    email: email ? emailError : EMAIL_MISSING,
  };
}

export const hasErrors = (row: MemberRowInfo) => Object.values(errorsOf(row)).some(Boolean);
