import { system } from '@/platform/system';

/**
 * Build settings, read once at load. Each is spelled out as `process.env.EXPO_PUBLIC_…`, the only form that the bundler
 * inlines. A missing URL falls back to the local server: the page's origin in a browser, localhost on a phone. Builds
 * for stages other than "develop" fail instead; see `scripts/missing-settings.js`.
 */

const pageOrigin = system === 'other' ? globalThis.location?.origin : undefined;

export const STAGE = process.env.EXPO_PUBLIC_STAGE || 'production';

export const API_URL = process.env.EXPO_PUBLIC_API_URL || pageOrigin || 'http://localhost:3000';
export const CHAT_API_URL = process.env.EXPO_PUBLIC_CHAT_API_URL || API_URL;
/** Polled to check whether the back end is reachable. */
export const REACHABILITY_URL = process.env.EXPO_PUBLIC_REACHABILITY_URL || API_URL;

export const IDENTITYSERVER_URL = process.env.EXPO_PUBLIC_IDENTITYSERVER_URL || `${API_URL}/identity-server`;
export const IDENTITYSERVER_CLIENT_ID = process.env.EXPO_PUBLIC_IDENTITYSERVER_CLIENT_ID ?? '';
export const IDENTITYSERVER_CLIENT_SECRET = process.env.EXPO_PUBLIC_IDENTITYSERVER_CLIENT_SECRET ?? '';
export const IDENTITYSERVER_CLIENT_SCOPE = process.env.EXPO_PUBLIC_IDENTITYSERVER_CLIENT_SCOPE ?? '';
export const GOOGLE_IOS_CLIENT_ID = process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID ?? '';
export const GOOGLE_WEB_CLIENT_ID = process.env.EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID ?? '';

export const IMAGE_URL = process.env.EXPO_PUBLIC_IMAGE_URL || `${API_URL}/pictures`;
/** The product's fixed pictures, under paths that begin with "/imageasset/". */
export const IMAGE_ASSET_URL = process.env.EXPO_PUBLIC_IMAGE_ASSET_URL || IMAGE_URL;
/** @unused */
export const IMAGE_UPLOAD_URL_DEV = process.env.EXPO_PUBLIC_IMAGE_UPLOAD_URL_DEV ?? '';
/** @unused */
export const IMAGE_URL_DEV = process.env.EXPO_PUBLIC_IMAGE_URL_DEV ?? '';

export const PLACE_SERVICE_URL = process.env.EXPO_PUBLIC_PLACE_SERVICE_URL || `${API_URL}/place-service`;
export const GOOGLE_MAP_API_KEY =
  (system === 'ios'
    ? process.env.EXPO_PUBLIC_GOOGLE_MAP_API_KEY_IOS
    : process.env.EXPO_PUBLIC_GOOGLE_MAP_API_KEY_AOS) ?? '';

/** The base of all addresses of the hosted chat service, which knows the app by its public key. */
export const CHAT_SERVICE_URL = process.env.EXPO_PUBLIC_CHAT_SERVICE_URL || `${API_URL}/chat-service`;
export const STREAM_KEY = process.env.EXPO_PUBLIC_STREAM_KEY ?? '';

/** @unused */
export const PAYMENT_API_URL = process.env.EXPO_PUBLIC_PAYMENT_API_URL ?? '';
export const STRIPE_URL = process.env.EXPO_PUBLIC_STRIPE_URL || `${API_URL}/card-processor`;
export const STRIPE_REDIRECT_URL =
  process.env.EXPO_PUBLIC_STRIPE_REDIRECT_URL || `${API_URL}/payment/add-payout/return`;
export const STRIPE_CLIENT_ID = process.env.EXPO_PUBLIC_STRIPE_CLIENT_ID ?? '';
export const STRIPE_PUBLISHABLE_KEY = process.env.EXPO_PUBLIC_STRIPE_PUBLISHABLE_KEY ?? '';
/** The path under `API_URL` at which the local server simulates the card processor. Used in stage "develop" only. */
export const LOCAL_CARD_PROCESSOR_PATH = process.env.EXPO_PUBLIC_LOCAL_CARD_PROCESSOR_PATH ?? '';

export const TERMS_URL = process.env.EXPO_PUBLIC_TERMS_URL || `${API_URL}/terms`;
/** @unused */
export const POLICY_URL = process.env.EXPO_PUBLIC_POLICY_URL || `${API_URL}/privacy`;

/** The address for feedback e-mails. */
export const FEEDBACK_EMAIL = process.env.EXPO_PUBLIC_FEEDBACK_EMAIL || 'feedback@quorvel.test';
/** The help and feedback pages of the product's web site. */
export const HELP_CENTER_URL = process.env.EXPO_PUBLIC_HELP_CENTER_URL || `${API_URL}/help`;
export const FEEDBACK_URL = process.env.EXPO_PUBLIC_FEEDBACK_URL || `${API_URL}/feedback`;
/** Where an organisation books a demonstration of the group features. */
export const DEMO_URL = process.env.EXPO_PUBLIC_DEMO_URL || `${API_URL}/demo`;

/** Install attribution; disabled without a key. */
export const APPSFLYER_DEV_KEY = process.env.EXPO_PUBLIC_APPSFLYER_DEV_KEY ?? '';
export const APPSFLYER_APP_ID = process.env.EXPO_PUBLIC_APPSFLYER_APP_ID ?? '';

/** Where error reports go; without it none are sent. */
export const SENTRY_DSN = process.env.EXPO_PUBLIC_SENTRY_DSN ?? '';

/** The app's page in Apple's App Store. */
export const IOS_STORE_URL = process.env.EXPO_PUBLIC_IOS_STORE_URL ?? '';

/** The public web site of each stage. */
export const WEB_URLS = {
  develop: process.env.EXPO_PUBLIC_WEB_URL_DEVELOP || API_URL,
  internal: process.env.EXPO_PUBLIC_WEB_URL_INTERNAL || API_URL,
  staging: process.env.EXPO_PUBLIC_WEB_URL_STAGING || API_URL,
  production: process.env.EXPO_PUBLIC_WEB_URL_PRODUCTION || API_URL,
};

const webUrls: Partial<Record<string, string>> = WEB_URLS;

/** The public web site of the running stage: the base of every link that the app shares. */
export const getWebURL = () => webUrls[STAGE] ?? WEB_URLS.production;
