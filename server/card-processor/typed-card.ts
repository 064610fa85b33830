import { type CardToken, DECLINED, NO_FUNDS } from '@server/world/cards';

/** A card as it was typed. It is read and forgotten: no part of the server keeps or writes down its number. */
export interface TypedCard {
  number: string;
  month: number;
  /** With two digits or four. */
  year: number;
  cvc: string;
}

export interface CardFault {
  code: string;
  message: string;
}

const BRANDS: [RegExp, string][] = [
  [/^4/, 'Visa'],
  [/^(5[1-5]|2[2-7])/, 'MasterCard'],
  [/^3[47]/, 'American Express'],
  [/^(6011|64[4-9]|65)/, 'Discover'],
  [/^3(0[0-5]|[689])/, 'Diners Club'],
  [/^35/, 'JCB'],
  [/^62/, 'UnionPay'],
];

/** Numbers that the real card processor keeps for tests; all others are cards that pay. */
const TEST_CARDS = new Map<string, Pick<CardToken, 'refusal' | 'isRefusedAtOnce'>>([
  ['4000000000000002', { refusal: DECLINED, isRefusedAtOnce: true }],
  ['4000000000000341', { refusal: DECLINED }],
  ['4000000000009995', { refusal: NO_FUNDS }],
]);

/** The Luhn check. */
function passesLuhnCheck(number: string): boolean {
  const sum = [...number].reverse().reduce((total, sign, index) => {
    const digit = Number(sign) * (index % 2 ? 2 : 1);
    return total + (digit > 9 ? digit - 9 : digit);
  }, 0);
  return sum % 10 === 0;
}

function isExpired(month: number, year: number): boolean {
  const today = new Date();
  return year * 12 + month - 1 < today.getUTCFullYear() * 12 + today.getUTCMonth();
}

/** The brand and last digits of a valid card, or what is wrong with it. */
export function readCard({ month, year, cvc, ...typed }: TypedCard): Omit<CardToken, 'id'> | { fault: CardFault } {
  const fault = (code: string, message: string) => ({ fault: { code, message } });
  const number = typed.number.replace(/[ -]/g, '');
  if (!/^\d{13,19}$/.test(number) || !passesLuhnCheck(number))
    return fault('incorrect_number', 'Your card number is incorrect.');
  if (!(month >= 1 && month <= 12)) return fault('invalid_expiry_month', "Your card's expiration month is invalid.");
  const fullYear = year < 100 ? 2000 + year : year;
  if (isExpired(month, fullYear)) return fault('invalid_expiry_year', "Your card's expiration year is invalid.");
  const brand = BRANDS.find(([start]) => start.test(number))?.[1] ?? 'Unknown';
  if (!new RegExp(`^\\d{${brand === 'American Express' ? 4 : 3}}$`).test(cvc))
    return fault('invalid_cvc', "Your card's security code is invalid.");
  return { brand, last4: number.slice(-4), ...TEST_CARDS.get(number) };
}
