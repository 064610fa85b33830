import { useCallback, useEffect, useEffectEvent } from 'react';
import { useStore } from 'react-redux';
import { useAppSelector } from '@/foundation/store/hooks';
import type { RootState } from '@/foundation/store/state';
import type { StoredData } from '@/foundation/store/stored';
import type { PageData, Reloading } from './use-page-data';
import { useRefreshTriggers } from './use-refresh-triggers';

interface StoredPageData<Value> extends Pick<PageData<Value>, 'phase' | 'value' | 'reload'> {
  /** For an act that depends on the value: reads it first where it is missing, and rejects if that fails. */
  readIfMissing: () => Promise<Value>;
}

/**
 * `usePageData` for what the store holds. It is read when a screen that needs it opens or is returned to, but only while it
 * is missing, or has failed to load the last time; `reloadIf` names the values that are read again too.
 */
export function useStoredData<Value>(
  data: StoredData<Value>,
  { reloadIf = () => false }: Pick<Reloading<NoInfer<Value>>, 'reloadIf'> = {},
): StoredPageData<Value> {
  const store = useStore<RootState>();
  const value = useAppSelector(data.valueOf);
  const phase = useAppSelector(data.phaseOf) ?? 'loading';
  const now = useCallback(() => data.valueOf(store.getState()), [data, store]);

  const reload = useCallback(async () => {
    for (const request of data.requests) store.dispatch(request);
    await new Promise<void>((resolve) => {
      const isRead = () => data.phaseOf(store.getState()) !== 'loading';
      if (isRead()) return resolve();
      const stop = store.subscribe(() => {
        if (!isRead()) return;
        stop();
        resolve();
      });
    });
  }, [data, store]);

  const readIfMissing = useCallback(async () => {
    if (now() === undefined) await reload();
    const held = now();
    if (held === undefined) throw new Error('What this depends on could not be read.');
    return held;
  }, [now, reload]);

  const readIfNeeded = useEffectEvent(() => {
    const held = now();
    if (held === undefined || data.phaseOf(store.getState()) === 'failed' || reloadIf(held)) void reload();
  });
  useEffect(() => readIfNeeded(), []);
  useRefreshTriggers(['focus', 'network'], readIfNeeded);

  return { phase, value, reload, readIfMissing };
}
