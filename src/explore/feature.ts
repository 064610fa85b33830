/*
 * Bundles the explore screens into one object that is checked against Feature.
 */
import type { Feature } from '@/foundation/store/feature';
import { exploreScreens } from './routes';

export const exploreFeature = { screens: exploreScreens } satisfies Feature;
