/*
 * Turns a stored contact into the strings a form can edit, and judges such a draft for both the
 * add and the edit screen. The checks come in two kinds: error texts for single fields, and a yes
 * or no for whether the header button may be pressed.
 */
import { nameError } from '@/foundation/text/names';
import { emailAddressValidation } from '@/foundation/text/validators';
import type { MemberUserInfo } from '../../records';
import { EMAIL_MISSING, FIRST_NAME_MISSING, LAST_NAME_MISSING } from '../../texts/messages';
import { trimmed } from '../../trimmed';

export type ContactDraft = Record<'firstName' | 'lastName' | 'email' | 'phone' | 'relation', string>;

/**
 * A field that is null or missing becomes an empty string, so drafts can be trimmed and compared
 * without null checks.
 */
export const draftOf = (contact?: MemberUserInfo): ContactDraft => ({
  firstName: contact?.firstName ?? '',
  lastName: contact?.lastName ?? '',
  email: contact?.email ?? '',
  phone: contact?.phone ?? '',
  relation: contact?.relation ?? '',
});

/**
 * Trims first, so a name of spaces only counts as missing.
 */
export function isComplete(draft: ContactDraft) {
  const { firstName, lastName, email } = trimmed(draft);
  return Boolean(firstName && lastName && email);
}

/**
 * Blank input gets the message for a missing address. Only other input goes on to the format
 * check.
 */
function emailError(typed: string) {
  const email = typed.trim();
  if (!email) return EMAIL_MISSING;
  return emailAddressValidation(email) ? undefined : 'Please input right email address';
}

export const errorsOfNew = ({ firstName, lastName, email }: ContactDraft) => ({
  firstName: nameError(firstName),
  lastName: nameError(lastName),
  email: emailError(email),
});

/**
 * Names are only kept from being blank here, whereas `errorsOfNew` puts them through `nameError`.
 */
export const errorsOfChanged = ({ firstName, lastName, email }: ContactDraft) => ({
  firstName: firstName.trim() ? undefined : FIRST_NAME_MISSING,
  lastName: lastName.trim() ? undefined : LAST_NAME_MISSING,
  email: emailError(email),
});

/** Whether there is something to save. Emptying a field that is needed is no change. */
export const availableSubmit = (draft: ContactDraft, stored: ContactDraft) =>
  (['firstName', 'lastName', 'email'] as const).some((name) => draft[name] && draft[name] !== stored[name]) ||
  draft.phone !== stored.phone ||
  draft.relation !== stored.relation;
