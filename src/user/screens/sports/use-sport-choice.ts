import { useState } from 'react';
import type { SportInfo } from '@/events/records';
import { toggled } from '@/events/shared/SportList';
import type { useSportSearch } from '@/events/shared/use-sport-search';
import { useDraft } from '../../components/use-draft';

/** The ticked sports: the user's stored ones at first or, where it is suggested, soccer as soon as the list has come. */
export function useSportChoice(
  { searched, list }: ReturnType<typeof useSportSearch>,
  stored: SportInfo[] | undefined,
  suggestsSoccer: boolean,
) {
  const [draft, choose] = useDraft<SportInfo[]>(stored);
  const chosen = draft ?? stored ?? [];

  const [hasSuggested, setSuggested] = useState(false);
  if (stored && suggestsSoccer && !hasSuggested && searched === '' && list.phase === 'ready') {
    setSuggested(true);
    const soccer = list.items.find(({ slug }) => slug === 'soccer');
    // Whoever has searched before the whole list came may have ticked something already.
    if (soccer && !draft) choose([soccer]);
  }

  return { chosen, toggle: (sport: SportInfo) => choose(toggled(chosen, sport)) };
}
