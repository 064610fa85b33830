/*
 * Joins the route lists of the event modules into one array, in which they keep the order of the
 * spreads below.
 */
import type { Route } from '@server/core/route';
import { answerRoutes } from './answers';
import { chargeRoutes } from './charges';
import { eventCommentRoutes } from './comments';
import { oneEventRoutes } from './events';
import { eventListRoutes } from './lists';
import { scoreRoutes } from './scores';

export const eventRoutes: Route[] = [
  ...eventListRoutes,
  ...oneEventRoutes,
  ...answerRoutes,
  ...chargeRoutes,
  ...eventCommentRoutes,
  ...scoreRoutes,
];
