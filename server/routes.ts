import { catalogueRoutes } from './api/catalogues';
import { imageRoutes } from './api/images';
import { notificationRoutes } from './api/notifications';
import { releaseRoutes } from './api/releases';
import { userRoutes } from './api/users';
import type { Route } from './core/route';
import { connectRoutes } from './identity/connect';
import { pictureRoutes } from './pictures/routes';
import { placeRoutes } from './places/routes';

/** Every call that the server answers, one list for each feature. */
export const routes: Route[] = [
  connectRoutes,
  userRoutes,
  imageRoutes,
  catalogueRoutes,
  notificationRoutes,
  releaseRoutes,
  pictureRoutes,
  placeRoutes,
].flat();
