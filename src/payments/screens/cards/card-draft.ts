import { isName } from '@/foundation/text/names';
import type { CardEntryInfo } from '../../records';
import { IsValidCreditCardNumber } from '../../shared/card-brands';

/** What the card form holds. It stays in the form: never in the store, a route's parameters or a log. */
export interface CardDraft {
  number: string;
  /** Month and year without the slash: "1227". */
  expiry: string;
  cvc: string;
  name: string;
  postalCode: string;
}

export const EMPTY_CARD: CardDraft = { number: '', expiry: '', cvc: '', name: '', postalCode: '' };

const LONGEST_NUMBER = 16;

/** Without the blanks that a pasted number brings. A limit of the field itself would count them, and cut the last digits. */
export const typedNumber = (typed: string) => typed.replace(/[\s-]/g, '').slice(0, LONGEST_NUMBER);

/** The slash comes with the third character, so that deleting backwards doesn't get stuck at it. */
export const expiryText = (expiry: string) => (expiry.length > 2 ? `${expiry.slice(0, 2)}/${expiry.slice(2)}` : expiry);

export const brandOf = (number: string) => IsValidCreditCardNumber(number.replace(' ', ''));

/** Checks the format only; the card processor validates the expiry date and the CVC. */
export const canBeSaved = ({ number, expiry, cvc, name, postalCode }: CardDraft) =>
  brandOf(number) !== null && expiry.length === 4 && isName(name) && cvc.length >= 3 && postalCode !== '';

export const entryOf = ({ number, expiry, cvc, name, postalCode }: CardDraft): CardEntryInfo => ({
  cardNumber: number,
  expMonth: Number(expiry.slice(0, 2)),
  expYear: Number(expiry.slice(2, 4)),
  cvc,
  name,
  currency: 'usd',
  addressZip: postalCode,
});

/** The number grouped as on a card, with dots for the digits that are still missing. */
export function embossedNumber(number: string): string {
  const digits = number.replaceAll(' ', '');
  const isAmericanExpress = /^3[47]/.test(digits);
  const whole = brandOf(number) ? digits : digits.padEnd(isAmericanExpress ? 15 : 16, '•');
  const groups = isAmericanExpress ? [whole.slice(0, 4), whole.slice(4, 10), whole.slice(10)] : whole.match(/.{1,4}/g);
  return groups?.join(' ') ?? '';
}
