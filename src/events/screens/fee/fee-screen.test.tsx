// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { beforeEach, expect, test, vi } from 'vitest';
import { EventPaymentType } from '@/foundation/enums';
import { finishCalls } from '@/foundation/testing/under-way';
import { back, open, openAppAs, press, resetTestData, sees, seesNo, standsOn, type } from '@/shell/testing/open-app';
import { EventService } from '../../service';
import { draft } from '../../testing/draft';
import { freeEvent } from './fee-form';

const ACCOUNT = /^GET .*\/accounts$/;
const GENERAL_FAILURE = /request cannot be completed/;

beforeEach(resetTestData);

test('a typed price is thrown away only after a question, and handed back without one', async () => {
  await openAppAs('organiser');
  const setFeeInfo = vi.fn();
  await open('Fee', { feeInfo: freeEvent(12), setFeeInfo });
  await back();
  await standsOn('HomeScreen');

  await open('Fee', { feeInfo: freeEvent(12), setFeeInfo });
  await type('Amount*', '1,250.50');
  await back();
  await sees('Discard this draft?');
  await press('Cancel');
  await press('Done');
  await standsOn('HomeScreen');
  expect(setFeeInfo).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ cash: 125050 }));
});

test('who has a payout account that could not be read is not asked to set one up', async () => {
  testServer.fail(ACCOUNT, 500, '', 9);
  await openAppAs('organiser');
  const eventId = await EventService.createEvent(draft());
  await open('EditEvent', { eventId, currentEvent: await EventService.getEventById(eventId) });
  await press(/^Registration Fee,/);
  await sees(GENERAL_FAILURE);
  await press('Ok');
  testServer.clear();
  await press(/^Registration Fee,/);
  await standsOn('Fee');
});

test('a card price can be allowed as soon as the payout account is known, and shows no figures before the fee is', async () => {
  testServer.fail(ACCOUNT, 500, '', 9);
  await openAppAs('organiser');
  testServer.hold('/fees');
  await open('Fee', { feeInfo: { ...freeEvent(12), paymentType: EventPaymentType.CashOnly, fee: 1000 } });
  await press('Allow card payment');
  await sees(GENERAL_FAILURE);
  await press('Ok');
  testServer.clear();
  await press('Allow card payment');
  await seesNo(/^\$\d/);
  await finishCalls();
  await sees('Transaction fee');
});
