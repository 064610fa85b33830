import type {
  EGender,
  EPlatformRevised,
  ESubscriberType,
  ETopicType,
  EUserLocation,
  EUserSetting,
} from '@/foundation/enums';
import type { PlaceInfo } from '@/foundation/places/place';

export type { ClaimInfo } from '@/foundation/account/identity';

/** A user's profile. */
export interface ProfileInfo {
  id: number;
  firstName: string;
  lastName: string;
  /** The whole name, as the back end puts it together. */
  fullname: string;
  /** May be empty. */
  email: string;
  /** An image address. */
  photo: string | null;
  gender: EGender | null;
  /** ISO 8601; "0001-01-01T00:00:00" stands for a date that was never given. */
  dateOfBirth: string;
  /** At most one of each type. */
  locations: UserLocationInfo[];
}

export interface UserLocationInfo extends PlaceInfo {
  locationType: EUserLocation;
}

/** What makes the profile of a new account. */
export interface NewProfileInfo {
  email: string;
  firstName: string;
  lastName: string;
  locations: UserLocationInfo[];
  /** The device's push token; empty when it has none. */
  token: string;
}

/** A profile to save, with flags that say where the app goes afterwards. */
export type ProfileWriteInfo = ProfileInfo & {
  /** The profile is completed at the account's first sign-in: the app opens once it is written. */
  firstSignIn?: boolean;
  firstSignInPut?: boolean;
  /** Only the home was asked for: the screen stays. */
  livesInPut?: boolean;
};

/** What the profile editor saves. */
export interface ProfileUpdateInfo {
  firstName: string;
  lastName: string;
  gender: EGender | null;
  /** An image address; a single blank removes the picture. */
  photo: string | null;
  /** The home first; places that are not set are left out. */
  locations: UserLocationInfo[];
  dateOfBirth: string | null;
}

/** The notification settings of one device. */
export interface UserSettingInfo {
  /** The device's push token. */
  token: string;
  /** Whether the device gets push messages. */
  state: boolean;
  /** The kinds of message that are switched on. */
  settings: EUserSetting[];
  isEmailUnsubscribed: boolean;
}

export interface DeviceInfo {
  /** The device's push token. */
  token: string;
  platform: EPlatformRevised;
  /** Of the installed app. */
  version: string;
}

export interface TopicInfo {
  id: number;
  name: string;
  slug: string;
  /** Absent or 0 at the top level. */
  parentId?: number | null;
}

/** What the user wants recommended. */
export interface SubscriptionInfo {
  subscribers: ESubscriberType[];
  topics: ETopicType[];
  /** Whether there are recommendations at all. */
  state: boolean;
}
