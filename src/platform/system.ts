import { Platform } from 'react-native';

/** The running system; the browser counts as "other". */
export const system: 'ios' | 'android' | 'other' =
  Platform.OS === 'ios' || Platform.OS === 'android' ? Platform.OS : 'other';

/** For animated values: phones run the animation beside the script thread, a browser has no such driver. */
export const nativeDriver = system !== 'other';
