import type { PlaceInfo } from '@/foundation/places/place';
import { ListEmpty } from '@/ui/lists/ListEmpty';
import { byId, type NextPage, usePagedList } from '@/ui/lists/use-paged-list';
import { DEFAULT_FILTER, type ExploreFilter } from '@/ui/pickers/explore-filter';
import { type CoachQuery, CoachService } from '../service';
import { BookingCards } from './BookingCards';

interface CoachListProps {
  show: boolean;
  /** Absent until a filter has been applied. */
  filters?: ExploreFilter;
  location?: Pick<PlaceInfo, 'latitude' | 'longitude'>;
}

const PAGE_SIZE = 20;

const readPage = (query: CoachQuery, next?: NextPage) => CoachService.getCoaches({ ...query, ...next });

/** The trainings near a place. While `show` is false, it renders nothing but still loads its data. */
export function CoachList({ show, filters = DEFAULT_FILTER, location }: CoachListProps) {
  const query: CoachQuery = {
    latitude: location?.latitude ?? 0,
    longitude: location?.longitude ?? 0,
    distance: filters.distance,
    age: filters.coachAge,
    limit: PAGE_SIZE,
  };
  const list = usePagedList(query, readPage, byId);
  if (!show) return null;
  return <BookingCards empty={<ListEmpty hideButton text="No results found in this area." />} list={list} withRating />;
}
