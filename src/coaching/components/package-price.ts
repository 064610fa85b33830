import { centToDollar } from '@/foundation/money';

/** What all sessions of a package cost, such as "$37.5". It is multiplied in cents: 1.1 dollars times 3 would be inexact. */
export const totalPriceText = (price: number, sessions: number) => `$${centToDollar(price * sessions)}`;

/** A package for several athletes has one price for all of them together. */
export const perAthleteText = ({ athletes }: { athletes: number }) => (athletes > 1 ? '' : '/athlete');
