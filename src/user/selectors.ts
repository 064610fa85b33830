import type { RootState } from '@/foundation/store/state';

/** The signed-in user's profile; null until it has been read. */
export const profileOf = ({ user }: RootState) => user.profile;
