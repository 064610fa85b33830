import type { Route } from '@server/core/route';
import { dashboardRoutes } from './dashboard';
import { signUpRoutes } from './sign-up';
import { cardTokenRoutes } from './tokens';

/** The card processor, which is a service of its own: it knows no users of the app. */
export const cardProcessorRoutes: Route[] = [cardTokenRoutes, signUpRoutes, dashboardRoutes].flat();
