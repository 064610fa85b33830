import type { Routes } from '@/foundation/navigation/routes';
import { eventTag, groupTag } from '../../posting';
import type { BoardPostDraft, ChosenTagInfo } from '../../records';

export interface TypedPost {
  subject: string;
  message: string;
  /** The address of the uploaded picture; empty without one. */
  photo: string;
  tags: ChosenTagInfo[];
}

export const LONGEST = { subject: 120, message: 2000 };

/** A post about a group or an event starts with that name as its subject, and with its tag. */
export function initialPostOf({ group, event }: NonNullable<Routes['CreatePost']>): TypedPost {
  const tag = group ? groupTag(group) : event && eventTag(event);
  return { subject: tag?.name.slice(0, LONGEST.subject) ?? '', message: '', photo: '', tags: tag ? [tag] : [] };
}

export const draftOf = ({ photo, ...rest }: TypedPost): BoardPostDraft => ({
  ...rest,
  photo: photo ? photo.slice(photo.lastIndexOf('/') + 1) : null,
});

/** Whether leaving would lose the user's input. A tag alone does not count. */
export const hasContent = ({ subject, message, photo }: TypedPost) => Boolean(subject || message || photo);
