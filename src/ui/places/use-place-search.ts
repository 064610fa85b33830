import { useCallback, useEffect, useState } from 'react';
import type { PlacePredictionInfo } from '@/foundation/places/search';
import { quietly } from '@/foundation/storage/quietly';
import { latinDigits } from '@/foundation/text/digits';
import { useDebounced } from '@/ui/inputs/use-debounced';
import { useNewest } from '@/ui/page/use-newest';
import { alertNetworkError } from './network-error';

const TYPING_ENDS_MS = 500;

/** The places that fit a text. What was found last stays until a newer search has its answer. */
export function usePlaceSearch(text: string, searchBy: (text: string) => Promise<PlacePredictionInfo[]>) {
  // Zip codes and house numbers are found by the digits 0-9 only.
  const query = latinDigits(useDebounced(text, TYPING_ENDS_MS)).trim();
  const begin = useNewest();
  const [phase, setPhase] = useState<'loading' | 'ready' | 'failed'>('ready');
  const [found, setFound] = useState<PlacePredictionInfo[]>();

  const search = useCallback(async () => {
    const isNewest = begin();
    if (!query) {
      setFound(undefined);
      setPhase('ready');
      return;
    }
    setPhase('loading');
    const places = await quietly(searchBy(query));
    if (!isNewest()) return;
    if (places) setFound(places);
    else alertNetworkError();
    setPhase(places ? 'ready' : 'failed');
  }, [begin, query, searchBy]);

  useEffect(() => void search(), [search]);

  return { query, phase, found, search };
}
