import { restAccountRoutes } from './api/accounts';
import { catalogueRoutes } from './api/catalogues';
import { bookingRoutes } from './api/coaching/bookings';
import { listingRoutes } from './api/coaching/listings';
import { packageRoutes } from './api/coaching/packages';
import { groupRoutes } from './api/groups';
import { imageRoutes } from './api/images';
import { membershipRoutes } from './api/memberships';
import { newsRoutes } from './api/news';
import { notificationRoutes } from './api/notifications';
import { preferenceRoutes } from './api/preferences';
import { releaseRoutes } from './api/releases';
import { userRoutes } from './api/users';
import type { Route } from './core/route';
import { accountRoutes } from './identity/account';
import { connectRoutes } from './identity/connect';
import { consentRoutes } from './identity/consent';
import { externalLoginRoutes } from './identity/external-logins';
import { pictureRoutes } from './pictures/routes';
import { placeRoutes } from './places/routes';

/**
 * Every call that the server answers, one list for each feature. A call reads like this, in the file of its feature:
 *
 *   get('5.6', '/events/#eventId', { who: signedIn }, ({ world, params }) => eventOf(world, params.eventId)),
 *
 * `core/guards.ts` says who may, a zod schema what must come as `query` or `body`, and `core/refusal.ts` how to refuse. What a
 * feature remembers stands in `world/`, with its content of the first day.
 */
export const routes: Route[] = [
  connectRoutes,
  consentRoutes,
  accountRoutes,
  externalLoginRoutes,
  restAccountRoutes,
  userRoutes,
  preferenceRoutes,
  membershipRoutes,
  newsRoutes,
  imageRoutes,
  catalogueRoutes,
  listingRoutes,
  packageRoutes,
  bookingRoutes,
  groupRoutes,
  notificationRoutes,
  releaseRoutes,
  pictureRoutes,
  placeRoutes,
].flat();
