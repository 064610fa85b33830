import { noteFailure } from '@/foundation/reporting/faults';
import { keyValueStore } from '@/platform/key-value-store';
import { secretStore } from '@/platform/secret-store';
import { ACCESS_TOKEN, AUTH_TOKEN, EXPIRED_AT, REFRESH_TOKEN, TOKEN_TYPE } from './keys';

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
const PARTS = Object.keys(KEYS) as Part[];

/** The tokens of a phone that could not store them, or of a user who is signing out. They go with the app. */
let inMemory: Record<Part, string | null> | undefined;
let isLeaving = false;

const read = async (part: Part) => (inMemory ? inMemory[part] : stores[part].get(KEYS[part]));

/** A reply without a refresh token leaves the last one in place. A full phone keeps the tokens while the app runs. */
export async function cacheAuthAsync(info: TokenInfo): Promise<void> {
  if (!info?.access_token) throw new Error('The identity server sent no access token.');
  const tokens = {
    access: info.access_token,
    refresh: info.refresh_token || (await read('refresh')),
    type: info.token_type || 'Bearer',
    expiresAt: String(Date.now() + Number(info.expires_in) * 1000),
  };
  if (isLeaving) {
    inMemory = tokens;
    return;
  }
  try {
    for (const part of PARTS) {
      const text = tokens[part];
      if (text) await stores[part].set(KEYS[part], text);
    }
    inMemory = undefined;
  } catch (error) {
    noteFailure(error);
    inMemory = tokens;
  }
}

export const getCachedAuthTokenAsync = () => read('access');
export const getCachedRefreshTokenAsync = () => read('refresh');
export const getCachedTokenTypeAsync = () => read('type');

export async function checkIfTokenExpired(): Promise<boolean> {
  try {
    return Number(await read('expiresAt')) < Date.now();
  } catch (error) {
    noteFailure(error);
    return true;
  }
}

async function removeStored(): Promise<void> {
  for (const part of PARTS) await stores[part].remove(KEYS[part]);
}

export async function clearAuthTokens(): Promise<void> {
  inMemory = undefined;
  isLeaving = false;
  await removeStored();
}

/**
 * The beginning of a sign-out: the phone forgets the tokens, so that closing the app cannot undo it. The last calls to the
 * servers still have them, until `clearAuthTokens`.
 */
export async function takeTokensOffPhone(): Promise<void> {
  const [access = null, refresh = null, type = null, expiresAt = null] = await Promise.all(PARTS.map(read));
  inMemory = { access, refresh, type, expiresAt };
  isLeaving = true;
  await removeStored();
}

export const isSigningOut = () => isLeaving;

/** @unused `cacheAuthAsync` stores the tokens. */
export const deAuthToken = (token: string) => secretStore.set(AUTH_TOKEN, token);
/** @unused `cacheAuthAsync` stores the tokens. */
export const refreshAuthAsync = (token: string) => secretStore.set(REFRESH_TOKEN, token);

/** @unused The access token of the last sign-in with Facebook. */
export const saveAccessToken = (token: string) => secretStore.set(ACCESS_TOKEN, token);
/** @unused */
export const getAccessToken = () => secretStore.get(ACCESS_TOKEN);
