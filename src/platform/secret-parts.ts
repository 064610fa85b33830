import { Mutex } from 'async-mutex';

export interface TextStore {
  get(key: string): Promise<string | null>;
  set(key: string, text: string): Promise<void>;
  remove(key: string): Promise<void>;
}

/** Where a secret's chunks are stored. Two slots alternate, so the old value survives until the new one is complete. */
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
 * Stores secrets of any key and length as chunks in the system's key store, with a note of their location in plain
 * storage. The note is written last, so an interrupted write is never read. Uninstalling deletes the note, so a fresh
 * install starts without secrets even though the iOS keychain outlives the app.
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
    // After percent-encoding every character is one byte, so the text can be split anywhere.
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
    // Earlier versions kept secrets in plain storage; migrate them. A full phone can't yet, and tries again at the next reading.
    const text = await plain.get(key);
    if (text !== null) await write(key, text).catch(() => {});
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
