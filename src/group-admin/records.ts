import type { PhotoInfo } from '@/foundation/photos/photo';

export type Stars = 1 | 2 | 3 | 4 | 5;

/** A user's review of a group. */
export interface ReviewInfo {
  id: number;
  point: Stars;
  details?: string;
  /** Whether the author's name and photo stay hidden. */
  asAnonymous: boolean;
  onCreated: string;
  /** Of an anonymous review it is empty or missing, except for its author. */
  user?: { firstName: string; lastName: string; photo?: PhotoInfo };
  /** In the user's own reviews. */
  group?: { id: number; name: string };
}

export interface NewReviewInfo {
  point: Stars;
  /** May be empty. */
  details: string;
  asAnonymous: boolean;
}

/** A group that the user may review. */
export interface ReviewGroupInfo {
  id: number;
  name: string;
  photo?: PhotoInfo;
  /** The user's review of the group; absent or 0 while there is none. */
  reviewId?: number | null;
}
