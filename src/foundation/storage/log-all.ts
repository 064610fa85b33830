import { logger } from '@/foundation/reporting/logger';
import { keyValueStore } from '@/platform/key-value-store';
import { ACCESS_TOKEN, AUTH_TOKEN, REFRESH_TOKEN } from './keys';

const SECRETS = [ACCESS_TOKEN, AUTH_TOKEN, REFRESH_TOKEN];

/** Writes everything that is stored to the log, of the tokens only the keys. */
export async function logAllAsyncStorage() {
  for (const key of await keyValueStore.keys()) {
    if (SECRETS.includes(key)) logger(key);
    else logger(key, await keyValueStore.get(key));
  }
}
