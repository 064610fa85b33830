import type { BoardCommentDraft, BoardCommentInfo, BoardUserInfo, TypedComment } from '../records';

export const LONGEST_COMMENT = 1000;

export const NOTHING_TYPED: TypedComment = { text: '', tags: [] };

export const isBlank = ({ text, tags }: TypedComment) => !text && !tags.length;

export const isSendable = ({ text }: TypedComment) => text.trim() !== '';

/**
 * What a field holds once `typed` is in it: the first comment shows, the others wait. An empty field shows a comment that could
 * not be sent. It never shows one that was only half typed, since a second press of "Post" would publish that.
 */
export function withTyped(waiting: TypedComment[], typed: TypedComment): TypedComment[] {
  if (!isBlank(typed) || typed.target) return [typed, ...waiting];
  const failed = waiting.find(({ hasFailed }) => hasFailed);
  const others = waiting.filter((comment) => comment !== failed);
  return failed || others.length ? [failed ?? typed, ...others] : [];
}

/** What a field holds as it opens. If it is used to answer somebody, it shows only a text that was typed for them. */
export function atOpening(unsent: TypedComment[], target?: BoardCommentInfo): TypedComment[] {
  const written = unsent.filter(isSendable);
  if (!target) return written;
  const answer = written.find((comment) => comment.target?.id === target.id) ?? { ...NOTHING_TYPED, target };
  return [answer, ...written.filter((comment) => comment !== answer)];
}

/** With `threadId` it is a reply under that comment. */
export const payloadOf = ({ text, tags, target }: TypedComment, threadId?: number): BoardCommentDraft => ({
  message: text,
  tags: tags.map(({ name, ...tag }) => tag),
  threadId,
  parentId: target?.id,
});

export const fullNameOf = ({ name, firstName, lastName }: BoardUserInfo) => name || `${firstName} ${lastName}`;

export const firstNameOf = ({ name = '', firstName }: BoardUserInfo) => firstName || name.trim().split(' ')[0];
