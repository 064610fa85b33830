import { keyValueStore } from '@/platform/key-value-store';

/** Stores a value as JSON. `undefined` removes the key, since it has no JSON form. */
export const setJson = async (key: string, value: unknown): Promise<void> => {
  const text: string | undefined = JSON.stringify(value);
  return text === undefined ? keyValueStore.remove(key) : keyValueStore.set(key, text);
};

/** The stored value, or null. Rejects when the stored text is damaged. */
export const getJson = async <Value>(key: string): Promise<Value | null> => {
  const text = await keyValueStore.get(key);
  return text === null ? null : JSON.parse(text);
};
