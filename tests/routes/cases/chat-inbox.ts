/*
 * Opens the inbox, which has to offer a new chat.
 */
import type { RouteCases } from '../route-case';

export const cases: RouteCases = {
  InBox: { shows: 'Create Chat' },
};
