import { centToDollar } from '@/foundation/money';

/** What all sessions of a package cost, such as "$37.5". It is multiplied in cents: 1.1 dollars times 3 would be inexact. */
export const totalPriceText = (price: number, sessions: number) => `$${centToDollar(price * sessions)}`;
