import { keyValueStore } from '@/platform/key-value-store';
import { getJson, setJson } from './json';
import { NEXTSTATE, PERSISTENCE_KEY } from './keys';
import { orElse, quietly } from './quietly';

/** The last state of the app ("active", "background") and the epoch milliseconds at which it began. */
export const setNextState = (state: string, time: number) => keyValueStore.set(NEXTSTATE, `${state}-${time}`);

export async function getNextState(): Promise<{ state: string; createdAt: string } | null> {
  const text = await keyValueStore.get(NEXTSTATE);
  if (text === null) return null;
  const [state = '', createdAt = ''] = text.split('-');
  return { state, createdAt };
}

/** @unused The open screens, as the navigator describes them. */
export const persistNavigationState = (state: object) => quietly(setJson(PERSISTENCE_KEY, state));
/** @unused */
export const loadNavigationState = () => orElse(getJson<object>(PERSISTENCE_KEY), null);
