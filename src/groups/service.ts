import { discussionCalls } from './calls/discussions';
import { emailCalls } from './calls/emails';
import { groupCalls } from './calls/groups';
import { memberCalls } from './calls/members';

/**
 * The calls about groups and clubs, their members, discussions and e-mails. They show nothing and never try again: that is
 * their callers' part.
 */
export const GroupService = { ...groupCalls, ...memberCalls, ...discussionCalls, ...emailCalls };
