import { keyValueStore } from './key-value-store';

export const secretStore = {
  get: keyValueStore.get,
  set: keyValueStore.set,
  remove: keyValueStore.remove,
};
