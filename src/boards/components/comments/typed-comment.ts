import { hasTag } from '../../posting';
import type { BoardCommentDraft, BoardUserInfo, TypedComment } from '../../records';

export const LONGEST_COMMENT = 1000;

export const NOTHING_TYPED: TypedComment = { text: '', tags: [] };

export const isSendable = ({ text }: TypedComment) => text.trim() !== '';

/** Puts a comment that could not be sent before whatever the user has typed since. */
export const restoreUnsent = (unsent: TypedComment, typed: TypedComment): TypedComment => ({
  text: isSendable(typed) ? `${unsent.text}\n${typed.text}` : unsent.text,
  tags: [...unsent.tags, ...typed.tags.filter((tag) => !hasTag(unsent.tags, tag))],
  target: unsent.target ?? typed.target,
});

/** With `threadId` it is a reply under that comment. */
export const payloadOf = ({ text, tags, target }: TypedComment, threadId?: number): BoardCommentDraft => ({
  message: text,
  tags: tags.map(({ name, ...tag }) => tag),
  threadId,
  parentId: target?.id,
});

export const fullNameOf = ({ name, firstName, lastName }: BoardUserInfo) => name || `${firstName} ${lastName}`;

export const firstNameOf = ({ name = '', firstName }: BoardUserInfo) => firstName || name.trim().split(' ')[0];
