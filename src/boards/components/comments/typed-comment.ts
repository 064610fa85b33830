import { hasTag } from '../../posting';
import type { BoardCommentDraft, BoardUserInfo, TypedComment } from '../../records';

export const LONGEST_COMMENT = 1000;

export const NOTHING_TYPED: TypedComment = { text: '', tags: [] };

export const isSendable = ({ text }: TypedComment) => text.trim() !== '';

/** Whether the field holds nothing, not even whom the next words are for. */
export const isUnused = ({ text, tags, target }: TypedComment) => !text.trim() && !tags.length && !target;

const joined = (unsent: TypedComment, typed: TypedComment): TypedComment => ({
  text: isSendable(typed) ? `${unsent.text}\n${typed.text}` : unsent.text,
  tags: [...unsent.tags, ...typed.tags.filter((tag) => !hasTag(unsent.tags, tag))],
  target: unsent.target,
});

/**
 * Puts comments that could not be sent before whatever the user has typed since. One that answers somebody else, or that
 * would make the text too long to be sent, goes on waiting for an empty field.
 */
export function restoreUnsent(unsent: TypedComment[], typed: TypedComment) {
  const waiting: TypedComment[] = [];
  let field = typed;
  for (const comment of unsent.toReversed()) {
    const whole = joined(comment, field);
    const fits = comment.target?.id === field.target?.id && whole.text.length <= LONGEST_COMMENT;
    if (fits || isUnused(field)) field = whole;
    else waiting.unshift(comment);
  }
  return { field, waiting };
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
