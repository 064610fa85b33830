import { getWebURL } from '@/foundation/settings';

/** Pages of the product's web site; without an address of their own in the build's settings, its home page. */
export const HELP_CENTER_URL = process.env.EXPO_PUBLIC_HELP_CENTER_URL || getWebURL();
export const FEEDBACK_URL = process.env.EXPO_PUBLIC_FEEDBACK_URL || getWebURL();
export const PRIVACY_URL = `${getWebURL()}/privacy`;
