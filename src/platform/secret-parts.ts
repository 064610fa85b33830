import { Mutex } from 'async-mutex';

export interface TextStore {
  get(key: string): Promise<string | null>;
  set(key: string, text: string): Promise<void>;
  remove(key: string): Promise<void>;
}

/** Where a secret's parts lie: one of two places in turn, so that the old value stands until the new one is complete. */
interface PartsNote {
  place: 'a' | 'b';
  parts: number;
}

/** The system's key store takes at most 2048 bytes in a value. */
const PART_LENGTH = 2000;

/** The system's key store takes only letters, digits, ".", "-" and "_" in a key. */
const safeKey = (key: string) => key.replace(/[^\w-]/g, (sign) => `.${sign.charCodeAt(0).toString(16)}.`);

const noteKey = (key: string) => `secret:${key}`;

const partKeys = (key: string, { place, parts }: PartsNote) =>
  Array.from({ length: parts }, (_, index) => `${safeKey(key)}.${place}.${index}`);

/**
 * Keeps secrets of any key and length in the system's key store, and only the note of where their parts lie among the
 * plain texts. The note is written last, so a value that was interrupted is never read. The note goes with the app
 * when the app is deleted, while the key store of iPhones outlives it: a fresh installation starts without secrets.
 */
export function secretsIn(vault: TextStore, plain: TextStore): TextStore {
  const oneAtATime = new Mutex();

  async function readNote(key: string): Promise<PartsNote | null> {
    const text = await plain.get(noteKey(key));
    return text ? JSON.parse(text) : null;
  }

  async function removeParts(key: string, note: PartsNote | null): Promise<void> {
    if (note) await Promise.all(partKeys(key, note).map(vault.remove));
  }

  async function write(key: string, text: string): Promise<void> {
    const old = await readNote(key);
    // Escaped, every sign is one byte long and may be cut anywhere.
    const parts = encodeURIComponent(text).match(new RegExp(`.{1,${PART_LENGTH}}`, 'g')) ?? [];
    const note: PartsNote = { place: old?.place === 'a' ? 'b' : 'a', parts: parts.length };
    await Promise.all(partKeys(key, note).map((partKey, index) => vault.set(partKey, parts[index] ?? '')));
    await plain.set(noteKey(key), JSON.stringify(note));
    await plain.remove(key);
    await removeParts(key, old);
  }

  async function read(key: string): Promise<string | null> {
    const note = await readNote(key);
    if (note) {
      const parts = await Promise.all(partKeys(key, note).map(vault.get));
      return parts.includes(null) ? null : decodeURIComponent(parts.join(''));
    }
    // Earlier versions kept secrets among the plain texts.
    const text = await plain.get(key);
    if (text !== null) await write(key, text);
    return text;
  }

  async function remove(key: string): Promise<void> {
    await removeParts(key, await readNote(key));
    await plain.remove(noteKey(key));
    await plain.remove(key);
  }

  return {
    get: (key) => oneAtATime.runExclusive(() => read(key)),
    set: (key, text) => oneAtATime.runExclusive(() => write(key, text)),
    remove: (key) => oneAtATime.runExclusive(() => remove(key)),
  };
}
