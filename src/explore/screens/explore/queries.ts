/*
 * Translates the explore criteria into the queries of the event and group services. Both use
 * place, distance, sports and page size alike, while each takes an age field of its own. Entries
 * without a value are dropped by filterNone: a missing place sends no coordinates, but an empty
 * list of sports stays.
 */
import type { EventQuery, SportInfo } from '@/events/records';
import { EAgeGroup, EEvent, EEventAgeGroup } from '@/foundation/enums';
import { filterNone } from '@/foundation/helpers/filter-none';
import type { PlaceInfo } from '@/foundation/places/place';
import type { GroupQuery } from '@/groups/records';
import { DEFAULT_FILTER, type ExploreFilter } from '@/ui/pickers/explore-filter';

/** What the user is looking for. */
export interface ExploreCriteria {
  location?: PlaceInfo;
  /** Absent until a filter has been applied. */
  filters?: ExploreFilter;
  sports: SportInfo[];
}

const PAGE_SIZE = 20;

/**
 * A chosen age is sent alone, Youth as ['Youth']. Without one, all three age groups are listed.
 */
export const eventQueryOf = (
  { location, filters = DEFAULT_FILTER, sports }: ExploreCriteria,
  userId?: number,
): EventQuery =>
  filterNone({
    eventTypes: [EEvent.Event, EEvent.Pickup, EEvent.Camp, EEvent.Clinic, EEvent.Tryout],
    latitude: location?.latitude,
    longitude: location?.longitude,
    distance: filters.distance,
    ageGroups: filters.eventAgeGroup
      ? [filters.eventAgeGroup]
      : [EEventAgeGroup.AllAges, EEventAgeGroup.Adult, EEventAgeGroup.Youth],
    sports: sports.map(({ id }) => id),
    limit: PAGE_SIZE,
    isUpcomming: true,
    includePrivate: false,
    userId,
  });

/**
 * Mixed means no restriction, so it becomes null and filterNone removes it; Adult is sent as it
 * stands.
 */
export const groupQueryOf = (
  { location, filters = DEFAULT_FILTER, sports }: ExploreCriteria,
  userId?: number,
): GroupQuery =>
  filterNone({
    latitude: location?.latitude,
    longitude: location?.longitude,
    distance: filters.distance,
    ageGroup: filters.ageGroup === EAgeGroup.Mixed ? null : filters.ageGroup,
    limit: PAGE_SIZE,
    isHidden: false,
    sports: sports.map(({ id }) => id),
    userId,
  });
