/*
 * Joins the payment routes of four modules into one flat list.
 */
import type { Route } from '@server/core/route';
import { cardRoutes } from './cards';
import { paymentHistoryRoutes } from './history';
import { payoutAccountRoutes } from './payout-accounts';
import { productRoutes } from './products';

export const paymentRoutes: Route[] = [cardRoutes, payoutAccountRoutes, paymentHistoryRoutes, productRoutes].flat();
