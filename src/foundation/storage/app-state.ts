import { keyValueStore } from '@/platform/key-value-store';
import { NEXTSTATE } from './keys';

/** The last state of the app ("active", "background") and the epoch milliseconds at which it began. */
export const setNextState = (state: string, time: number) => keyValueStore.set(NEXTSTATE, `${state}-${time}`);

export async function getNextState(): Promise<{ state: string; createdAt: string } | null> {
  const text = await keyValueStore.get(NEXTSTATE);
  if (text === null) return null;
  const [state = '', createdAt = ''] = text.split('-');
  return { state, createdAt };
}
