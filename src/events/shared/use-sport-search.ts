import { useState } from 'react';
import { useDebounced } from '@/ui/inputs/use-debounced';
import { byId, usePagedList } from '@/ui/lists/use-paged-list';
import { EventService } from '../service';

/** The back end's sports, searched by name. `searched` is the debounced search text. */
export function useSportSearch() {
  const [searchValue, setSearchValue] = useState('');
  const searched = useDebounced(searchValue);
  const list = usePagedList(
    searched,
    (name, next) => EventService.getSports(name, next?.page, next?.recordCount),
    byId,
    { reloadIf: (sports) => sports.length === 0 },
  );
  return { searchValue, setSearchValue, searched, list };
}
