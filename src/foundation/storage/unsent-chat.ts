import { keyValueStore } from '@/platform/key-value-store';
import { getJson, setJson } from './json';
import { UNSENT_CHAT } from './keys';
import { orElse, quietly } from './quietly';

const unsentChat = (userId: string) => `${UNSENT_CHAT}-${userId}`;

/** What a user has written in the chat and not sent yet, by channel. */
export const setUnsentChat = (userId: string, byChannel: object) => quietly(setJson(unsentChat(userId), byChannel));
export const getUnsentChat = <Unsent>(userId: string) =>
  orElse(getJson<Record<string, Unsent>>(unsentChat(userId)), null);
export const removeUnsentChat = (userId: string) => quietly(keyValueStore.remove(unsentChat(userId)));
