import { useState } from 'react';
import { GroupService } from '@/groups/service';
import { useDebounced } from '@/ui/inputs/use-debounced';
import { byId, type NextPage, usePagedList } from '@/ui/lists/use-paged-list';

const findGroups = (searchString: string, next?: NextPage) => GroupService.getGroups({ searchString, ...next });

/**
 * Searches groups by name; `results` is undefined before the first search. Clearing the field keeps the last results.
 */
export function useGroupSearch(typed: string) {
  const settled = useDebounced(typed);
  const [searchString, setSearchString] = useState('');
  if (settled && settled !== searchString) setSearchString(settled);

  const results = usePagedList(searchString || undefined, findGroups, byId);
  return { results: searchString ? results : undefined, isCleared: settled === '' };
}
