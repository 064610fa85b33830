import { useCallback, useEffect, useState } from 'react';
import { type PlacePredictionInfo, searchByCity, searchByZipcodeOnlyUS } from '@/foundation/places/search';
import { useSettled } from '../inputs/use-settled';
import { useNewest } from '../page/use-newest';
import { alertNetworkError } from './network-error';

const TYPING_ENDS_MS = 500;

const searchBy = (text: string) => (/^\d+$/.test(text) ? searchByZipcodeOnlyUS(text) : searchByCity(text));

/** The towns and US zip codes that fit a text. What was found last stays until a newer search has its answer. */
export function usePlaceSearch(text: string) {
  const query = useSettled(text, TYPING_ENDS_MS).trim();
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
    const places = await searchBy(query).catch(() => undefined);
    if (!isNewest()) return;
    if (places) setFound(places);
    else alertNetworkError();
    setPhase(places ? 'ready' : 'failed');
  }, [begin, query]);

  useEffect(() => void search(), [search]);

  return { query, phase, found, search };
}
