import { EUserLocation } from '@/foundation/enums';
import type { RootState } from '@/foundation/store/state';
import type { ProfileInfo, UserLocationInfo } from './records';

/** The signed-in user's profile; null until it has been read. */
export const profileOf = ({ user }: RootState) => user.profile;

/** Where a user lives; a profile from before the sign-up has ended may lack it. */
export const homeOf = ({ locations }: ProfileInfo): UserLocationInfo | undefined =>
  locations?.find(({ locationType }) => locationType === EUserLocation.LivesIn);

/** Whether the onboarding is still going on: its screens are then shown instead of the tabs. */
export const isSigningUp = ({ ui }: RootState) => !ui.common.userReady;

/** What has appeared since the user last looked. */
export const unreadMarksOf = ({ ui }: RootState) => ui.user;
