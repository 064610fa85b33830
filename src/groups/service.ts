import { discussionCalls } from './calls/discussions';
import { emailCalls } from './calls/emails';
import { groupCalls } from './calls/groups';
import { memberCalls } from './calls/members';

/**
 * The calls about groups and clubs, their members, discussions and e-mails. They show no message and never retry:
 * that is left to their callers.
 */
export const GroupService = { ...groupCalls, ...memberCalls, ...discussionCalls, ...emailCalls };
