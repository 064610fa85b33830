import type { IconName } from '@/ui/icons/Icon';

const LOGOS = new Map<string, IconName>([
  ['Visa', 'iconVisaCard'],
  ['MasterCard', 'iconMasterCard'],
  ['American Express', 'iconAmexCard'],
  ['Diners Club', 'iconDinersCard'],
  ['UnionPay', 'iconUnionCard'],
  ['Discover', 'iconDiscoverCard'],
  ['JCB', 'iconJcbCard'],
]);

/** The logo of a saved card's brand. */
export const getBrandLogo = (brand: string): IconName => LOGOS.get(brand) ?? 'iconCreditCard';

export type CardBrandKey = 'visa' | 'mastercard' | 'americanexpress' | 'discover' | 'dinerclub' | 'jcb' | 'union';

/** Tried in this order: some numbers fit two brands. */
const PATTERNS: [CardBrandKey, RegExp][] = [
  ['visa', /^4(\d{12}|\d{15})$/],
  ['mastercard', /^[25][1-5]\d{14}$/],
  ['americanexpress', /^3[47]\d{13}$/],
  ['discover', /^(6011|65\d\d)\d{12}$/],
  ['dinerclub', /^(30[0-5]|36\d|38\d)(\d{11}|\d{13})$/],
  ['jcb', /^((2131|1800)\d{11}|35\d{14})$/],
  ['union', /^6[1-5]\d{14}$/],
];

/** The brand of a typed number by its length and its first digits; whether the card exists, only the card processor knows. */
export const IsValidCreditCardNumber = (number: string): CardBrandKey | null =>
  PATTERNS.find(([, pattern]) => pattern.test(number))?.[0] ?? null;
