import { centToDollar } from '@/foundation/money';
import { navigate } from '@/foundation/navigation/service';
import { getPhoto } from '@/foundation/photos/photo';
import type { CoachInfo } from '../records';

/** What every `CoachingListItem` shows of a listing. */
export const listingCardOf = ({ title, photo, price, introduction }: CoachInfo) => ({
  title,
  photo: getPhoto(photo),
  price: centToDollar(price),
  introduction,
});

export const openCoachPage = ({ slug, group }: CoachInfo) =>
  navigate('CoachPage', { coachSlug: slug, groupSlug: group.slug });
