import { usersFeature } from './api/users';
import type { ServerFeature } from './core/feature';
import { connectFeature } from './identity/connect';

/** Everything that the server can do. The world's first content is made in this order. */
export const features: ServerFeature[] = [connectFeature, usersFeature];
