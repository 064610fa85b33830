/*
 * Offers the member screens as a `Feature`; `satisfies` checks the shape but keeps their exact
 * type.
 */
import type { Feature } from '@/foundation/store/feature';
import { memberScreens } from './routes';

export const membersFeature = { screens: memberScreens } satisfies Feature;
