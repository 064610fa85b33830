/*
 * Offers the notification screens to the app as one feature.
 */
import type { Feature } from '@/foundation/store/feature';
import { notificationScreens } from './routes';

export const notificationsFeature = { screens: notificationScreens } satisfies Feature;
