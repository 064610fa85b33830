import { logger } from '@/foundation/reporting/logger';
import { keyValueStore } from '@/platform/key-value-store';
import { ACCESS_TOKEN, AUTH_TOKEN, REFRESH_TOKEN, UNSENT_CHAT, UNSENT_COMMENTS } from './keys';

const SECRETS = [ACCESS_TOKEN, AUTH_TOKEN, REFRESH_TOKEN, UNSENT_CHAT, UNSENT_COMMENTS];

/** @unused Writes everything that is stored to the log, of tokens, chat messages and comments only the keys. */
export async function logAllAsyncStorage() {
  for (const key of await keyValueStore.keys()) {
    if (SECRETS.some((secret) => key.startsWith(secret))) logger(key);
    else logger(key, await keyValueStore.get(key));
  }
}
