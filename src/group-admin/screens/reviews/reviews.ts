/*
 * Reads a user's reviews and turns a review record into the props of a list item. The search for a
 * user's own review goes through the same read as other callers use, so an absent answer counts as
 * no reviews there too.
 */
import { getPhoto } from '@/foundation/photos/photo';
import { formatBoardPostTime } from '@/foundation/time/ages';
import type { GroupReviewItemProps } from '@/groups/shared/GroupReviewItem';
import type { NewReviewInfo, ReviewInfo } from '../../records';
import { ReviewService } from '../../service';

export const readOwnReviews = async (userId: number) => (await ReviewService.getUserReviews(userId)) || [];

/** The user's review of a group, if it reads like this one. */
export const findOwnReview = async (userId: number, groupId: number, sent: NewReviewInfo) =>
  (await readOwnReviews(userId)).find(
    ({ group, point, details, asAnonymous }) =>
      group?.id === groupId &&
      point === sent.point &&
      (details ?? '') === sent.details &&
      asAnonymous === sent.asAnonymous,
  );

export const reviewItemOf = ({ user, point, details, onCreated, asAnonymous }: ReviewInfo): GroupReviewItemProps => ({
  photo: getPhoto(user?.photo),
  name: [user?.firstName, user?.lastName].join(' '),
  rating: point,
  details,
  // The caller passes the present moment, so the age can be worked out anew without rebuilding the
  // item.
  time: (now) => formatBoardPostTime(onCreated, now),
  anonymous: asAnonymous,
});
