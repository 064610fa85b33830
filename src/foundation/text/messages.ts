/*
 * Keeps the wording of error messages and of an invitation in one place, as constants and as two
 * functions that complete a sentence.
 */
import { getWebURL } from '@/foundation/settings';

export const DUPLICATED_EMAIL_MESSAGE = 'The email address is already associated with an other account.';
export const ERROR_EMAIL_ALREADY_EXISTS = DUPLICATED_EMAIL_MESSAGE;
export const INVALID_EMAIL_MESSAGE = 'Invalid email or password.';
export const PASSWORD_DO_NOT_MATCH_MESSAGE = 'Passwords do not match';
export const REQUEST_FAILED_MESSAGE = 'The request cannot be completed at this time. Please try again later';
export const GONE_MESSAGE = 'This is no longer available.';
export const REFUSED_MESSAGE = "You don't have authority to do this.";
export const UNANSWERED_MESSAGE = 'We got no answer. Please check your connection and try again.';
/**
 * `whether` is a clause without a final full stop: "the code is valid" gives "We could not check
 * whether the code is valid."
 */
export const couldNotCheck = (whether: string) =>
  `We could not check whether ${whether}. Please check your connection and try again.`;
export const notConfirmedYet = (whether: string) =>
  `We got no answer yet, so we don't know whether ${whether}. Please look again in a few minutes.`;
export const COMMENT_NOT_SENT =
  'Your comment could not be sent. It is kept where you wrote it, so that you can try again.';
export const COACH_LISTED_TWICE =
  "You can't list the same coach twice. You can only edit or manage this coach listing.";
export const UPLOAD_FAILED_MESSAGE = 'Error in uploading photo';
export const ONLY_ENGLISH = 'Name should only contain alphabets.';
/**
 * Built once, when the module loads, so `getWebURL` must be able to answer at import time, and a
 * later change of its result does not reach this text.
 */
export const INVITE_MESSAGE = `Join me on QUORVEL - The No.1 app for the real-time source for your local sports community.\n\n${getWebURL()}`;
