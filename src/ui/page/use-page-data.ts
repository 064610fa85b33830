import { useCallback, useEffect, useRef, useState } from 'react';
import { noteFailure } from '@/foundation/reporting/faults';
import { useNewest } from './use-newest';
import { type RefreshTrigger, useRefreshTriggers } from './use-refresh-triggers';

interface Shown<Value> {
  phase: 'loading' | 'ready' | 'failed';
  /** What the last successful load gave; it stays while a newer one runs, and when that fails. */
  value?: Value;
  /** Why the last load has failed. */
  error?: unknown;
}

export interface PageData<Value> extends Shown<Value> {
  /** Loads once more. The promise never rejects: `phase` tells how it went. */
  reload: () => Promise<void>;
  /** Edits the loaded value, for instance after a user action. Does nothing before there is one. */
  change: (edit: (value: Value) => Value) => void;
  /** The current value, including changes that are not rendered yet. */
  now: () => Value | undefined;
}

export interface Reloading<Value> {
  /** The triggers that reload the data automatically. */
  reloadOn?: RefreshTrigger[];
  /** Whether the current value needs that reload. Without a value it always reloads. */
  reloadIf?: (value: Value) => boolean;
}

/**
 * Loads a screen's data on mount and whenever `query` changes (compared by value). It waits while `query` is undefined.
 * The newest load wins, and no state is set after unmount.
 */
export function usePageData<Query, Value>(
  query: Query | undefined,
  load: (query: Query) => Promise<Value>,
  { reloadOn = [], reloadIf = () => true }: Reloading<NoInfer<Value>> = {},
): PageData<Value> {
  const name = JSON.stringify(query);
  const begin = useNewest();
  const [shown, setShown] = useState<Shown<Value> & { name?: string }>({ name, phase: 'loading' });
  const current = useRef(shown);
  const asked = useRef({ name, query, load });
  useEffect(() => {
    asked.current = { name, query, load };
  });

  const show = useCallback((next: typeof shown) => {
    current.current = next;
    setShown(next);
  }, []);

  const reload = useCallback(async () => {
    const { name, query, load } = asked.current;
    const isNewest = begin();
    const valueNow = () => (current.current.name === name ? current.current.value : undefined);
    show({ name, phase: 'loading', value: valueNow() });
    if (query === undefined) return;
    try {
      const value = await load(query);
      if (isNewest()) show({ name, phase: 'ready', value });
    } catch (error) {
      noteFailure(error);
      if (isNewest()) show({ name, phase: 'failed', value: valueNow(), error });
    }
  }, [begin, show]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another query is another load
  useEffect(() => {
    void reload();
  }, [name, reload]);

  useRefreshTriggers(reloadOn, () => {
    const { value } = current.current;
    if (value === undefined || reloadIf(value)) void reload();
  });

  const change = useCallback(
    (edit: (value: Value) => Value) => {
      const { value } = current.current;
      if (value !== undefined) show({ ...current.current, value: edit(value) });
    },
    [show],
  );

  const now = useCallback(() => current.current.value, []);

  const { phase, value, error }: Shown<Value> = shown.name === name ? shown : { phase: 'loading' };
  return { phase, value, error, reload, change, now };
}
