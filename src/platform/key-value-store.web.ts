// Outside a page there is no local storage: texts then last as long as the process.
const memory = new Map<string, string>();
const inPage = typeof document !== 'undefined';

export const keyValueStore = {
  get: async (key: string): Promise<string | null> => (inPage ? localStorage.getItem(key) : (memory.get(key) ?? null)),
  set: async (key: string, text: string): Promise<void> => {
    if (inPage) localStorage.setItem(key, text);
    else memory.set(key, text);
  },
  remove: async (key: string): Promise<void> => {
    if (inPage) localStorage.removeItem(key);
    else memory.delete(key);
  },
  keys: async (): Promise<readonly string[]> => (inPage ? Object.keys(localStorage) : [...memory.keys()]),
};
