import { useEffect, useEffectEvent, useState } from 'react';
import type { PagedList } from '@/foundation/http/paged-list';
import { useAppSelector } from '@/foundation/store/hooks';
import { byId, usePagedList } from '@/ui/lists/use-paged-list';
import { profileOf } from '@/user/selectors';

type Load<Item> = (userId: number, page?: number, recordCount?: number) => Promise<PagedList<Item>>;

/**
 * One tab's paged list. It starts loading when the tab is first shown, and loads its next page each time it is shown
 * again.
 */
export function useTabList<Item extends { id: number }>(isActive: boolean, load: Load<Item>) {
  const userId = useAppSelector(profileOf)?.id;
  const [wasShown, setShown] = useState(isActive);
  const list = usePagedList(wasShown ? userId : undefined, (id, next) => load(id, next?.page, next?.recordCount), byId);

  const onShown = useEffectEvent(() => {
    setShown(true);
    if (list.phase === 'failed' && list.items.length === 0) void list.refresh();
    else list.loadMore();
  });
  useEffect(() => {
    if (isActive) onShown();
  }, [isActive]);

  return list;
}
