import { dollarText } from '@/foundation/money';

/** "$12.50", and "-$12.50" for money that is owed. */
export const dollars = (cents = 0, unit = '$') => `${cents < 0 ? '-' : ''}${unit}${dollarText(Math.abs(cents))}`;
