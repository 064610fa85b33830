import { noteFailure } from '@/foundation/reporting/faults';
import { keyValueStore } from '@/platform/key-value-store';
import { startAnewWhenRemoved } from '@/platform/other-tabs';
import { secretStore } from '@/platform/secret-store';
import { ACCESS_TOKEN, AUTH_TOKEN, EXPIRED_AT, REFRESH_TOKEN, TOKEN_TYPE } from './keys';
import { orElse, quietly } from './quietly';

/** The identity server's answer to a sign-in or a refresh. */
export interface TokenInfo {
  access_token: string;
  refresh_token?: string;
  /** The word that stands before the access token in the header "Authorization". */
  token_type?: string;
  /** Seconds from the moment of the answer. */
  expires_in?: number | string;
}

const stores = { access: secretStore, refresh: secretStore, type: keyValueStore, expiresAt: keyValueStore };
const KEYS = { access: AUTH_TOKEN, refresh: REFRESH_TOKEN, type: TOKEN_TYPE, expiresAt: EXPIRED_AT };
type Part = keyof typeof KEYS;
/** They are removed in this order: a sign-out that is cut short holds, since the access token goes first. */
const PARTS: Part[] = ['access', 'refresh', 'type', 'expiresAt'];
/** They are stored in this order: an app that is ended in between needs the new refresh token, since the old one is spent. */
const PARTS_TO_STORE: Part[] = ['refresh', 'access', 'type', 'expiresAt'];

/** A session as the phone keeps it. */
export type Tokens = Record<Part, string | null>;
/** For a call that concerns no user. */
export const NO_TOKENS: Tokens = { access: null, refresh: null, type: null, expiresAt: null };

/** Used in place of the stored tokens while those are being written, or when the phone can't store them. Lost when the app closes. */
let inMemory: Tokens | undefined;
let sessionsEnded = 0;
const endListeners = new Set<() => void>();

const read = async (part: Part) => (inMemory ? inMemory[part] : stores[part].get(KEYS[part]));

/** A reply without a refresh token leaves the last one in place. */
export function tokensOf(info: TokenInfo, lastRefresh: string | null): Tokens {
  if (!info?.access_token) throw new Error('The identity server sent no access token.');
  return {
    access: info.access_token,
    refresh: info.refresh_token || lastRefresh,
    type: info.token_type || 'Bearer',
    expiresAt: String(Date.now() + Number(info.expires_in) * 1000),
  };
}

/**
 * Begins a session. If another is still stored, such as that of another browser tab, it ends first. If that can't be read, there is
 * none: a phone's key store may have lost its key.
 */
export async function cacheAuthAsync(info: TokenInfo): Promise<void> {
  if (await orElse(read('access'), null)) await quietly(clearAuthTokens());
  // Work that began while nobody was signed in must not go on as this user.
  else sessionsEnded++;
  await store(tokensOf(info, null), sessionsEnded);
}

/** Stores renewed tokens, unless their session is over. */
export const keepRenewed = async (info: TokenInfo, session = sessionsEnded): Promise<Tokens> =>
  store(tokensOf(info, await read('refresh')), session);

/** If the phone is full, or its key store has lost its key, the tokens last while the app runs. */
async function store(tokens: Tokens, session: number): Promise<Tokens> {
  if (session !== sessionsEnded) return tokens;
  // Code that reads the tokens between these steps gets the new ones.
  inMemory = tokens;
  try {
    for (const part of PARTS_TO_STORE) {
      // A sign-out is removing them.
      if (session !== sessionsEnded) return tokens;
      const text = tokens[part];
      if (text) await stores[part].set(KEYS[part], text);
    }
    if (session === sessionsEnded) inMemory = undefined;
  } catch (error) {
    noteFailure(error);
  }
  return tokens;
}

export const getCachedAuthTokenAsync = () => read('access');
export const getCachedRefreshTokenAsync = () => read('refresh');
export const getCachedTokenTypeAsync = () => read('type');

/** A part that can't be read is null. */
export async function getTokens(): Promise<Tokens> {
  const tokens = { ...NO_TOKENS };
  for (const part of PARTS) tokens[part] = await orElse(read(part), null);
  return tokens;
}

export async function checkIfTokenExpired(): Promise<boolean> {
  try {
    return Number(await read('expiresAt')) < Date.now();
  } catch (error) {
    noteFailure(error);
    return true;
  }
}

function endSession(): void {
  sessionsEnded++;
  inMemory = NO_TOKENS;
  for (const listener of [...endListeners]) listener();
}

/** The session ends in the moment of the call, however long the storage takes. */
export async function clearAuthTokens(): Promise<void> {
  endSession();
  for (const part of PARTS) await stores[part].remove(KEYS[part]);
  inMemory = undefined;
}

// All tabs of a browser share the tokens. If another tab removes them, this tab stops at once and loads anew.
startAnewWhenRemoved(AUTH_TOKEN, endSession);

/** Changes as soon as a session has ended. Work that began under another number belongs to another user. */
export const getSessionNumber = () => sessionsEnded;

/** Calls the listener in the moment in which a session ends. Returns an unsubscribe function. */
export function watchSessionEnd(listener: () => void): () => void {
  endListeners.add(listener);
  return () => void endListeners.delete(listener);
}

/** @unused `cacheAuthAsync` stores the tokens. */
export const deAuthToken = (token: string) => secretStore.set(AUTH_TOKEN, token);
/** @unused `cacheAuthAsync` stores the tokens. */
export const refreshAuthAsync = (token: string) => secretStore.set(REFRESH_TOKEN, token);

/** @unused The access token of the last sign-in with Facebook. */
export const saveAccessToken = (token: string) => secretStore.set(ACCESS_TOKEN, token);
/** @unused */
export const getAccessToken = () => secretStore.get(ACCESS_TOKEN);
/** Earlier versions have stored one. */
export const removeAccessToken = () => secretStore.remove(ACCESS_TOKEN);
