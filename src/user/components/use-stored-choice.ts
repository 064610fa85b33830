import { useEffect, useEffectEvent } from 'react';
import { action } from '@/foundation/store/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { useRefreshTriggers } from '@/ui/page/use-refresh-triggers';
import { GET_USER_SPORTS_REQUEST, GET_USER_TOPICS_REQUEST } from '../actions';

const READS = { topics: GET_USER_TOPICS_REQUEST, sports: GET_USER_SPORTS_REQUEST };

/**
 * The user's stored topics or sports, for a `Page`. A save replaces them as a whole, so a picker must not take a list that
 * could not be read for an empty one: `value` is undefined until they are known.
 */
export function useStoredChoice<Kind extends keyof typeof READS>(kind: Kind) {
  const dispatch = useAppDispatch();
  const items = useAppSelector(({ entities }) => entities.user[kind]);
  const phase = useAppSelector(({ entities }) => entities.user[`${kind}Phase`]);
  const isKnown = phase === 'ready' || items.length > 0;

  const reload = async () => void dispatch(action(READS[kind]));
  const readIfUnknown = () => {
    if (!isKnown) void reload();
  };
  const onOpen = useEffectEvent(readIfUnknown);
  useEffect(() => onOpen(), []);
  useRefreshTriggers(['network', 'focus'], readIfUnknown);

  return isKnown ? { phase: 'ready' as const, value: items, reload } : { phase, value: undefined, reload };
}
