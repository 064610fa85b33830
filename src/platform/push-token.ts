import { keyValueStore } from './key-value-store';

const KEY = 'push-token';

let token: Promise<string> | undefined;

async function readOrMake(): Promise<string> {
  const kept = await keyValueStore.get(KEY);
  if (kept) return kept;
  const made = Array.from(crypto.getRandomValues(new Uint8Array(16)), (byte) => byte.toString(16).padStart(2, '0'));
  await keyValueStore.set(KEY, made.join(''));
  return made.join('');
}

/** For the browser: the token that stands for this browser; nobody else can guess it. */
export function getPushToken(): Promise<string> {
  token ??= readOrMake();
  return token;
}
