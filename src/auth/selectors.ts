/*
 * Tells from the store's auth state whether the user is signed in.
 */
import type { RootState } from '@/foundation/store/state';

export const isAuthenticated = ({ auth }: RootState) => auth.isAuthenticated;
