import { keyValueStore } from './key-value-store';

/** A browser has no key store for pages: secrets lie in the local storage, which only this origin reads. */
export const secretStore = { get: keyValueStore.get, set: keyValueStore.set, remove: keyValueStore.remove };
