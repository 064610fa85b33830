import { getPhoto } from '@/foundation/photos/photo';
import { formatBoardPostTime } from '@/foundation/time/ages';
import type { GroupReviewItemProps } from '@/groups/shared/GroupReviewItem';
import type { ReviewInfo } from '../../records';
import { ReviewService } from '../../service';

export const readOwnReviews = async (userId: number) => (await ReviewService.getUserReviews(userId)) || [];

export const reviewItemOf = ({ user, point, details, onCreated, asAnonymous }: ReviewInfo): GroupReviewItemProps => ({
  photo: getPhoto(user?.photo),
  name: [user?.firstName, user?.lastName].join(' '),
  rating: point,
  details,
  time: formatBoardPostTime(onCreated),
  anonymous: asAnonymous,
});
