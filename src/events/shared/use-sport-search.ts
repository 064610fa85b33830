import { useState } from 'react';
import { useSettled } from '@/ui/inputs/use-settled';
import { byId, usePagedList } from '@/ui/lists/use-paged-list';
import { EventService } from '../service';

/** The back end's sports, searched by name. */
export function useSportSearch() {
  const [searchValue, setSearchValue] = useState('');
  const list = usePagedList(
    useSettled(searchValue),
    (name, next) => EventService.getSports(name, next?.page, next?.recordCount),
    byId,
  );
  return { searchValue, setSearchValue, list };
}
