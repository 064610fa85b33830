import { Platform } from 'react-native';

/** The running system; the browser counts as "other". */
export const system: 'ios' | 'android' | 'other' =
  Platform.OS === 'ios' || Platform.OS === 'android' ? Platform.OS : 'other';

/** The value for `useNativeDriver`: browsers have no native animation driver. */
export const nativeDriver = system !== 'other';
