/*
 * Builds the group query from the criteria and the user's id, pages through the group service and
 * draws each group as a card. The hooks run before show is looked at, so a hidden list keeps its
 * query current.
 */
import { useAppSelector } from '@/foundation/store/hooks';
import { GroupService } from '@/groups/service';
import { CardItem } from '@/groups/shared/CardItem';
import { useGroupCards } from '@/groups/shared/use-group-cards';
import { byId, usePagedList } from '@/ui/lists/use-paged-list';
import { profileOf } from '@/user/selectors';
import { NearbyList } from './NearbyList';
import { type ExploreCriteria, groupQueryOf } from './queries';

/** The groups near the place. It follows the criteria also while it is not shown. */
export function GroupList({ show, ...criteria }: ExploreCriteria & { show: boolean }) {
  const userId = useAppSelector((state) => profileOf(state)?.id);
  const cardOf = useGroupCards('never');
  // The fields of next are spread last, so they win where the query has the same ones.
  const list = usePagedList(
    groupQueryOf(criteria, userId),
    (query, next) => GroupService.getGroups({ ...query, ...next }),
    byId,
  );
  return show ? <NearbyList list={list} renderItem={(group) => <CardItem {...cardOf(group)} />} /> : null;
}
