import type { Route } from '@server/core/route';
import { cityBoardRoutes } from './boards';
import { commentRoutes } from './comments';
import { postRoutes } from './posts';
import { reactionRoutes } from './reactions';

/** The boards of cities and groups, and what people write there. */
export const boardRoutes: Route[] = [...cityBoardRoutes, ...postRoutes, ...reactionRoutes, ...commentRoutes];
