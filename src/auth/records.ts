import type { EPlatform } from '@/foundation/enums';
import type { PlaceInfo } from '@/foundation/places/place';
import type { UserLocationInfo } from '@/user/records';

/** The identity server's record of an account. */
export interface AccountInfo {
  email: string;
  /** The address was verified with a code. */
  emailConfirmed: boolean;
  /** An account of an outside provider has none until its owner sets a first one. */
  hasPassword: boolean;
}

export type LoginProvider = 'Google' | 'Facebook' | 'Apple';

export interface ExternalLogin {
  loginProvider: LoginProvider;
  /** The user's id at the provider. */
  providerKey: string;
}

/** The outside logins linked to an account. */
export interface ExternalLoginsInfo {
  currentLogins: ExternalLogin[];
  /** False when the remaining login is the only way to sign in. */
  canRemoveCurrentLogin?: boolean;
}

/** A validation error from the identity server. */
export interface ErrorItem {
  code: string;
  description: string;
}

/** What an outside provider gave the device. An empty e-mail is sent as such, an absent one is not sent. */
export interface ExternalCredentials {
  accessToken: string;
  email?: string;
}

/** The user's details from Apple, which gives the name at the first sign-in only. */
export interface AppleUserInfo {
  email?: string;
  firstName: string;
  lastName: string;
}

export interface SignUpInfo {
  email: string;
  password: string;
  firstName: string;
  lastName: string;
  locations: UserLocationInfo[];
}

/** The place, platform and app version of a sign-in. */
export interface LoginLogInfo {
  location: Omit<PlaceInfo, 'zipcode'> & { zipCode: string; state: string; county: string; city: string };
  platform: EPlatform;
  application: 'App';
  version: string;
}
