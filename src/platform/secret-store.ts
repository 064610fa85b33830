import { AFTER_FIRST_UNLOCK, deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';
import { keyValueStore } from './key-value-store';
import { secretsIn } from './secret-parts';

// Work that goes on while the phone is locked needs the secrets too.
const options = { keychainAccessible: AFTER_FIRST_UNLOCK };

/** Texts that only this app can read, in the system's key store. Any key and any length will do. */
export const secretStore = secretsIn(
  {
    get: (key) => getItemAsync(key, options),
    set: (key, text) => setItemAsync(key, text, options),
    remove: (key) => deleteItemAsync(key, options),
  },
  keyValueStore,
);
