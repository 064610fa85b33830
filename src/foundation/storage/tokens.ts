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

/** A reply without a refresh token leaves the stored one in place. */
export async function cacheAuthAsync(info: TokenInfo): Promise<void> {
  if (!info?.access_token) throw new Error('The identity server sent no access token.');
  await secretStore.set(AUTH_TOKEN, info.access_token);
  if (info.refresh_token) await secretStore.set(REFRESH_TOKEN, info.refresh_token);
  await keyValueStore.set(TOKEN_TYPE, info.token_type || 'Bearer');
  await keyValueStore.set(EXPIRED_AT, String(Date.now() + Number(info.expires_in) * 1000));
}

export const getCachedAuthTokenAsync = () => secretStore.get(AUTH_TOKEN);
export const getCachedRefreshTokenAsync = () => secretStore.get(REFRESH_TOKEN);
export const getCachedTokenTypeAsync = () => keyValueStore.get(TOKEN_TYPE);

export async function checkIfTokenExpired(): Promise<boolean> {
  try {
    return Number(await keyValueStore.get(EXPIRED_AT)) < Date.now();
  } catch (error) {
    noteFailure(error);
    return true;
  }
}

export async function clearAuthTokens(): Promise<void> {
  await secretStore.remove(AUTH_TOKEN);
  await secretStore.remove(REFRESH_TOKEN);
  await keyValueStore.remove(TOKEN_TYPE);
  await keyValueStore.remove(EXPIRED_AT);
}

export const deAuthToken = (token: string) => secretStore.set(AUTH_TOKEN, token);
export const refreshAuthAsync = (token: string) => secretStore.set(REFRESH_TOKEN, token);

/** The access token of the last sign-in with Facebook. */
export const saveAccessToken = (token: string) => secretStore.set(ACCESS_TOKEN, token);
export const getAccessToken = () => secretStore.get(ACCESS_TOKEN);
