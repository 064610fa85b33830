import { useState } from 'react';
import { GroupService } from '@/groups/service';
import { useDebounced } from '@/ui/inputs/use-debounced';
import { usePageData } from '@/ui/page/use-page-data';

/**
 * Searches groups by name; `results` is undefined before the first search. Clearing the field keeps the last results.
 */
export function useGroupSearch(typed: string) {
  const settled = useDebounced(typed);
  const [searchString, setSearchString] = useState('');
  if (settled && settled !== searchString) setSearchString(settled);

  const results = usePageData(searchString || undefined, async (searchString) => {
    return (await GroupService.getGroups({ searchString })).items;
  });
  return { results: searchString ? results : undefined, isCleared: settled === '' };
}
