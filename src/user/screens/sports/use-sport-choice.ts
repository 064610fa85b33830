import { useState } from 'react';
import type { SportInfo } from '@/events/records';
import { toggled } from '@/events/shared/SportList';
import type { useSportSearch } from '@/events/shared/use-sport-search';
import { useUnsavedChoice } from '../../components/use-unsaved-choice';

/**
 * The ticked sports, and those that were ticked at `first`: the user's stored ones or, where it is suggested and nothing is
 * stored, soccer as soon as the list has come.
 */
export function useSportChoice(
  { searched, list }: ReturnType<typeof useSportSearch>,
  stored: SportInfo[] = [],
  suggestsSoccer: boolean,
) {
  const [draft, choose] = useUnsavedChoice<SportInfo[]>(stored);

  // Remembered, as a search may take it off the list.
  const [soccer, setSoccer] = useState<SportInfo>();
  if (suggestsSoccer && !soccer && searched === '' && list.phase === 'ready') {
    const found = list.items.find(({ slug }) => slug === 'soccer');
    if (found) setSoccer(found);
  }

  const first = stored.length === 0 && soccer ? [soccer] : stored;
  const chosen = draft ?? first;
  return { first, chosen, toggle: (sport: SportInfo) => choose(toggled(chosen, sport)) };
}
