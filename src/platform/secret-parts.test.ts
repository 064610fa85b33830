/*
 * Tests that secrets survive being split over a strict key store and a plain one. Both are maps in
 * memory whose contents the tests can inspect or fill beforehand. The cases cover odd keys, long
 * texts, interrupted and simultaneous writes, the move out of plain storage, and a plain store
 * that has lost its notes.
 */
import { describe, expect, it } from 'vitest';
import { secretsIn, type TextStore } from './secret-parts';

type MemoryStore = TextStore & { texts: Map<string, string> };

const memoryStore = (): MemoryStore => {
  const texts = new Map<string, string>();
  return {
    texts,
    get: async (key) => texts.get(key) ?? null,
    set: async (key, text) => void texts.set(key, text),
    remove: async (key) => void texts.delete(key),
  };
};

/** Refuses what the key stores of phones refuse. */
const phoneVault = (): MemoryStore => {
  const store = memoryStore();
  return {
    ...store,
    set: async (key, text) => {
      if (!/^[\w.-]+$/.test(key)) throw new Error(`bad key ${key}`);
      if (new TextEncoder().encode(text).length > 2048) throw new Error('too long');
      await store.set(key, text);
    },
  };
};

/**
 * Percent-encoding turns each repetition into 32 characters, so 800 of them make 25600: 13 parts
 * of at most 2000.
 */
const long = 'Zoë ⚽ 100% '.repeat(800);

describe('secrets in the key store', () => {
  it('keeps any key and any length, apart from its neighbours, and leaves nothing behind', async () => {
    const [vault, plain] = [phoneVault(), memoryStore()];
    const secrets = secretsIn(vault, plain);
    // The first two keys differ in one sign, which becomes `.2e.` or `.20.`, so their parts never
    // share a key. The empty text has no parts at all, only a note that says 0, and must still
    // read back as '' and not as null.
    const values = { '@TOKEN-a.b': long, '@TOKEN-a b': '', 'TOKEN-a.b': 'short' };
    for (const [key, text] of Object.entries(values)) await secrets.set(key, text);
    for (const [key, text] of Object.entries(values)) expect(await secrets.get(key)).toBe(text);
    expect([...plain.texts.values()].join()).not.toContain('short');

    // One part replaces 13. The old ones lie in the other slot and must go too, or the final count
    // would not be 0.
    await secrets.set('@TOKEN-a.b', 'new');
    expect(await secrets.get('@TOKEN-a.b')).toBe('new');
    for (const key of Object.keys(values)) await secrets.remove(key);
    expect(await secrets.get('@TOKEN-a.b')).toBeNull();
    expect([vault.texts.size, plain.texts.size]).toEqual([0, 0]);
  });

  it('keeps the old value whole when a new one is interrupted, and when two are written at once', async () => {
    const vault = phoneVault();
    const secrets = secretsIn(vault, memoryStore());
    await secrets.set('TOKEN', long);
    const { set } = vault;
    // The second part of the new value fails, so its note is never written. The old note still
    // points to slot a, which the write to slot b left alone.
    vault.set = (key, text) => (key.endsWith('.1') ? Promise.reject(new Error('killed')) : set(key, text));
    await expect(secrets.set('TOKEN', long.toUpperCase())).rejects.toThrow('killed');
    expect(await secrets.get('TOKEN')).toBe(long);

    vault.set = set;
    // The writes run one after the other in the order of the calls, so the last one wins. Side by
    // side, both would choose the same slot and mix their parts.
    await Promise.all([secrets.set('TOKEN', long.toUpperCase()), secrets.set('TOKEN', long.toLowerCase())]);
    expect(await secrets.get('TOKEN')).toBe(long.toLowerCase());
  });

  it('moves what an earlier version kept among the plain texts', async () => {
    const [vault, plain] = [phoneVault(), memoryStore()];
    plain.texts.set('TOKEN', 'old secret');
    const secrets = secretsIn(vault, plain);
    expect(await secrets.get('TOKEN')).toBe('old secret');
    // The first reading has moved the text, so the next one must find it in the vault.
    expect([...plain.texts.values()].join()).not.toContain('old secret');
    expect(await secrets.get('TOKEN')).toBe('old secret');
  });

  it('gives what an earlier version kept also on a full phone, which cannot move it', async () => {
    const plain = memoryStore();
    plain.texts.set('TOKEN', 'old secret');
    // Shares its map with `plain`, but no note can be written. The text must therefore stay where
    // it is, which the second reading, through the working store, proves.
    const full = { ...plain, set: () => Promise.reject(new Error('The disk is full.')) };
    expect(await secretsIn(phoneVault(), full).get('TOKEN')).toBe('old secret');
    expect(await secretsIn(phoneVault(), plain).get('TOKEN')).toBe('old secret');
  });

  it('starts empty on a fresh installation, though the key store kept the parts', async () => {
    const vault = phoneVault();
    await secretsIn(vault, memoryStore()).set('TOKEN', 'of the last owner');
    // The new plain store has no note, so the parts still in the vault are not looked for.
    expect(await secretsIn(vault, memoryStore()).get('TOKEN')).toBeNull();
  });
});
