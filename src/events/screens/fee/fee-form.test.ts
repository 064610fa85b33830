import { FEE_TYPES, feeOf } from '@server/world/payments';
import { expect, test } from 'vitest';
import { EPaymentProductType, EventPaymentType } from '@/foundation/enums';
import { dollarText } from '@/foundation/money';
import { calculateFee } from '@/payments/fees';
import type { EventInfo } from '../../records';
import { getFeeString } from '../../texts/fee-texts';
import { feeLine } from '../event-editor/use-event-fee';
import { cardFigures, type FeeForm, formOf, settingsOf, switchCash, toggleCard, validationErrorOf } from './fee-form';

const { None, Free, CardOnly, CashOnly, CardAndCash } = EventPaymentType;

const form = (some: Partial<FeeForm>): FeeForm => ({ ...formOf(), allowCard: true, allowCash: false, ...some });

test.each([
  [None, true, false],
  [Free, false, true],
  [CardOnly, true, false],
  [CashOnly, false, true],
  [CardAndCash, true, true],
])('%s opens with card %s and cash %s', (paymentType, allowCard, allowCash) => {
  const entry = { paymentType, fee: 1000, applicationFee: 250, cash: 900, isApplicationFeeAddedToFee: false };
  expect(formOf({ ...entry, isCashAccepted: !allowCash })).toMatchObject({
    allowCard,
    allowCash,
    price: '12.50',
    cash: '9.00',
  });
});

test.each<[Partial<FeeForm>, RegExp | object]>([
  [{ price: '1.99' }, /more than \$2/],
  [{ price: '.' }, /more than \$2/],
  [{ price: '2' }, { paymentType: CardOnly, fee: 200 }],
  [{ price: '19.99' }, { paymentType: CardOnly, fee: 1999 }],
  [{ price: '5', allowCash: true, cash: '.' }, /Enter the amount/],
  [
    { price: '5', allowCash: true, cash: '4' },
    { paymentType: CardAndCash, fee: 500, cash: 400 },
  ],
  [
    { allowCard: false, allowCash: true, price: '1', cash: '4' },
    { paymentType: CashOnly, fee: 100, cash: 400 },
  ],
  [
    { allowCard: false, allowCash: true },
    { paymentType: Free, isCashAccepted: true },
  ],
])('done with %j', (typed, outcome) => {
  const settings = settingsOf(form(typed));
  if (outcome instanceof RegExp) return expect(validationErrorOf(settings)).toMatch(outcome);
  expect(validationErrorOf(settings)).toBeUndefined();
  expect(settings).toMatchObject(outcome);
});

test('cash begins at the card price, and stays accepted when the card is switched', () => {
  expect(switchCash(true, form({ price: '15' }))).toEqual({ allowCash: true, cash: '15.00' });
  expect(switchCash(false, form({ price: '15', cash: '9.00' }))).toEqual({ allowCash: false, cash: '9.00' });
  expect(toggleCard(form({ price: '15.00' }))).toEqual({ allowCard: false, allowCash: true, price: '15.00' });
  expect(toggleCard(form({ price: '15.00', allowCash: true }))).toEqual({
    allowCard: false,
    allowCash: true,
    price: '0.00',
  });
});

test.each([
  ['10', true, 120.4, { income: '10.00', fee: '1.20', total: '11.20' }],
  ['20', true, 190.9, { income: '20.00', fee: '1.91', total: '21.91' }],
  ['35', false, 306.5, { income: '31.93', fee: '3.07', total: '35.00' }],
  ['.', true, 0, { income: '0.00', fee: '0.00', total: '0.00' }],
])('a price of %s, fee on top: %s, with a fee of %d cents', (price, isApplicationFeeAddedToFee, fee, figures) => {
  expect(cardFigures(form({ price, isApplicationFeeAddedToFee }), fee)).toEqual(figures);
});

const EVENT_FEE = FEE_TYPES.find(({ productType }) => productType === EPaymentProductType.Event);

test.each([true, false])('organiser and players read what is charged, to the cent; fee on top: %s', (isPlusFee) => {
  const differing = [];
  for (let price = 200; price <= 60_000; price++) {
    const exactFee = calculateFee(EVENT_FEE, { price, quantity: 1, isPlusFee });
    const charged = isPlusFee ? price + Math.round(exactFee) : price;
    const kept = feeOf(EPaymentProductType.Event, { price, quantity: 1, isPlusFee });

    const event = { paymentType: CardOnly, product: { price, fee: kept, cash: 0, isPlusFee } } as EventInfo;
    const settings = settingsOf(form({ price: dollarText(price), isApplicationFeeAddedToFee: isPlusFee }));
    const figures = cardFigures(formOf(settings), exactFee);
    const shown = [
      figures.income,
      figures.fee,
      figures.total,
      getFeeString(event),
      feeLine(settings, { fee: exactFee, isKnown: true }),
    ];
    const total = dollarText(charged);
    const right = [dollarText(charged - kept), dollarText(kept), total, `$${total} Card Only`, `$ ${total} Card Only`];
    if (shown.join() !== right.join()) differing.push({ price, shown, right });
  }
  expect(differing).toEqual([]);
});

test('while the fee table is missing, the editor says that a fee comes on top', () => {
  const settings = settingsOf(form({ price: '8', isApplicationFeeAddedToFee: true }));
  expect(feeLine(settings, { fee: 0, isKnown: false })).toBe('$ 8.00 + fee Card Only');
});
