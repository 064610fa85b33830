import dayjs from 'dayjs';
import { IMAGE_URL } from '@/foundation/settings';
import { formatBoardPostTime } from '@/foundation/time/ages';
import { readUTC } from '@/foundation/time/zones';

export const getDiscussionImage = (name?: string | null) => (name ? `${IMAGE_URL}/thumbnailcontainer/${name}` : null);

/** As the age of a post, but a time of an earlier calendar year is always given with that year. */
export function formatDiscussionTime(text: string): string {
  const time = dayjs(readUTC(text));
  return time.year() < dayjs().year() ? time.format('MMMM D, YYYY') : formatBoardPostTime(text);
}

export const counted = (count: number, word: string) => `${count} ${word}${count === 1 ? '' : 's'}`;

export const countAfterLike = (count: number, liked: boolean) => Math.max(0, count + (liked ? 1 : -1));

/** What the menu of a discussion or of a comment offers. */
export const rightsOf = ({ authorId }: { authorId: number }, userId: number | undefined, isAdmin: boolean) => ({
  mayReport: authorId !== userId,
  mayDelete: isAdmin || authorId === userId,
});

/** What a stranger is told who tries to take part. */
export const MEMBERS_ONLY = {
  like: { headerText: "Can't like a discussion", text: 'To like a discussion you must be a member of this group.' },
  likeComment: { headerText: "Can't like a discussion", text: 'To like a comment you must be a member of this group.' },
  comment: { headerText: "Can't write a comment", text: 'To write a comment you must be a member of this group.' },
};
