import type { BoardCommentDraft, BoardCommentInfo, BoardUserInfo, TypedComment } from '../records';

export const LONGEST_COMMENT = 1000;

export const NOTHING_TYPED: TypedComment = { text: '', tags: [] };

export const isSendable = ({ text }: TypedComment) => text.trim() !== '';

/** What a field holds after its user has changed it. Once it is empty, it shows the next of the waiting comments. */
export function afterTyping([, ...waiting]: TypedComment[], typed: TypedComment): TypedComment[] {
  const isEmpty = !typed.text && !typed.tags.length && !typed.target;
  return isEmpty ? waiting : [typed, ...waiting];
}

/** What a field holds as it opens. If it opens to answer somebody, it shows only a text that was typed for them. */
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
