import { randomUUID } from 'node:crypto';
import { existsSync, mkdirSync, rmSync } from 'node:fs';
import { readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';

type Bytes = Uint8Array<ArrayBuffer>;

/** What a file really is, by its first bytes: neither its name nor its declared type is to be trusted. */
const KINDS = [
  { type: 'image/jpeg', extension: 'jpg', isOne: (text: string) => text.startsWith('\xff\xd8\xff') },
  { type: 'image/png', extension: 'png', isOne: (text: string) => text.startsWith('\x89PNG') },
  { type: 'image/gif', extension: 'gif', isOne: (text: string) => text.startsWith('GIF8') },
  // The app does not accept a picture address that ends in ".webp". Image loaders go by the content type, not the
  // extension.
  { type: 'image/webp', extension: 'png', isOne: (text: string) => text.startsWith('RIFF') && text.endsWith('WEBP') },
] as const;

export const kindOf = (bytes: Bytes) => {
  const text = Buffer.from(bytes.subarray(0, 12)).toString('latin1');
  return KINDS.find(({ isOne }) => isOne(text));
};

/** Uploaded pictures and other files: in a folder, or in memory when none is given. */
export class PictureStore {
  private readonly recent = new Map<string, Bytes>();

  constructor(private readonly folder?: string) {}

  /** Stores a picture and gives its new name; undefined for a file that is none. */
  async add(bytes: Bytes): Promise<{ name: string; extension: string } | undefined> {
    const kind = kindOf(bytes);
    return kind && { name: await this.keep(bytes), extension: kind.extension };
  }

  /** Stores a file of any kind and gives its new name. */
  async keep(bytes: Bytes): Promise<string> {
    const name = randomUUID();
    if (this.folder === undefined) this.recent.set(name, bytes);
    else {
      mkdirSync(this.folder, { recursive: true, mode: 0o700 });
      await writeFile(join(this.folder, name), bytes, { mode: 0o600, flush: true });
    }
    return name;
  }

  has(name: string): boolean {
    if (!/^[0-9a-f-]{36}$/.test(name)) return false;
    return this.folder === undefined ? this.recent.has(name) : existsSync(join(this.folder, name));
  }

  async read(name: string): Promise<Bytes | undefined> {
    if (!this.has(name)) return undefined;
    return this.folder === undefined ? this.recent.get(name) : new Uint8Array(await readFile(join(this.folder, name)));
  }

  clear(): void {
    this.recent.clear();
    if (this.folder !== undefined) rmSync(this.folder, { recursive: true, force: true });
  }
}
