import type { Parts } from '@server/world/world';
import type { Route } from './route';

/** What a feature brings to the server; `server/features.ts` lists them. */
export interface ServerFeature {
  parts?: Parts;
  routes: Route[];
}
