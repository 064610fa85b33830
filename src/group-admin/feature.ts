import type { Feature } from '@/foundation/store/feature';
import { groupAdminScreens } from './routes';

export const groupAdminFeature = { screens: groupAdminScreens } satisfies Feature;
