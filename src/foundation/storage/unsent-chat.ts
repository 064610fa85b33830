import { keyValueStore } from '@/platform/key-value-store';
import { getJson, setJson } from './json';
import { UNSENT_CHAT } from './keys';
import { orElse, quietly } from './quietly';

const unsentChat = (userId = '') => `${UNSENT_CHAT}-${userId}`;

/** What a user has written in the chat and not sent yet, by channel. */
export const setUnsentChat = (userId: string, byChannel: object) => quietly(setJson(unsentChat(userId), byChannel));
export const getUnsentChat = <Unsent>(userId: string) =>
  orElse(getJson<Record<string, Unsent>>(unsentChat(userId)), null);
/** Removes those of all users, since only one is ever signed in. */
export const removeUnsentChats = () => quietly(removeAll());

async function removeAll() {
  for (const key of await keyValueStore.keys()) if (key.startsWith(unsentChat())) await keyValueStore.remove(key);
}
