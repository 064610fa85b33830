import { restAccountRoutes } from './api/accounts';
import { boardRoutes } from './api/boards/routes';
import { catalogueRoutes } from './api/catalogues';
import { bookingRoutes } from './api/coaching/bookings';
import { listingRoutes } from './api/coaching/listings';
import { packageRoutes } from './api/coaching/packages';
import { discussionCommentRoutes } from './api/discussions/comments';
import { discussionRoutes } from './api/discussions/discussions';
import { eventRoutes } from './api/events/routes';
import { groupEmailRoutes } from './api/group-emails';
import { calendarRoutes } from './api/groups/calendar';
import { clubRoutes } from './api/groups/clubs';
import { groupRoutes } from './api/groups/find';
import { ownGroupRoutes } from './api/groups/own';
import { imageRoutes } from './api/images';
import { addingRoutes } from './api/members/adding';
import { contactRoutes } from './api/members/contacts';
import { memberDetailRoutes } from './api/members/details';
import { joiningRoutes } from './api/members/joining';
import { memberListRoutes } from './api/members/lists';
import { roleRoutes } from './api/members/roles';
import { memberSubgroupRoutes } from './api/members/subgroups';
import { userGroupRoutes } from './api/members/user-groups';
import { notificationRoutes } from './api/notifications';
import { paymentRoutes } from './api/payments/routes';
import { preferenceRoutes } from './api/preferences';
import { releaseRoutes } from './api/releases';
import { reviewRoutes } from './api/reviews';
import { userRoutes } from './api/users';
import { whatsNewRoutes } from './api/whats-new';
import { cardProcessorRoutes } from './card-processor/routes';
import { chatRoutes } from './chat/api';
import { channelQueryRoutes } from './chat/channel-queries';
import { channelRoutes } from './chat/channel-routes';
import { deviceRoutes } from './chat/device-routes';
import { fileRoutes } from './chat/file-routes';
import { messageRoutes } from './chat/message-routes';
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
 * `core/guards.ts` says who may, a zod schema what must come as `query` or `body`, and `core/refusal.ts` how to refuse. A
 * feature's stored records are in `world/`, together with its sample data.
 */
export const routes: Route[] = [
  connectRoutes,
  consentRoutes,
  accountRoutes,
  externalLoginRoutes,
  restAccountRoutes,
  userRoutes,
  preferenceRoutes,
  userGroupRoutes,
  memberListRoutes,
  memberDetailRoutes,
  joiningRoutes,
  roleRoutes,
  addingRoutes,
  contactRoutes,
  memberSubgroupRoutes,
  whatsNewRoutes,
  boardRoutes,
  imageRoutes,
  catalogueRoutes,
  eventRoutes,
  listingRoutes,
  packageRoutes,
  bookingRoutes,
  groupRoutes,
  ownGroupRoutes,
  clubRoutes,
  calendarRoutes,
  discussionRoutes,
  discussionCommentRoutes,
  groupEmailRoutes,
  reviewRoutes,
  notificationRoutes,
  chatRoutes,
  channelQueryRoutes,
  channelRoutes,
  messageRoutes,
  fileRoutes,
  deviceRoutes,
  releaseRoutes,
  pictureRoutes,
  paymentRoutes,
  cardProcessorRoutes,
  placeRoutes,
].flat();
