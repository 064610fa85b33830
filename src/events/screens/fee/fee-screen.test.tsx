// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { back, open, openAppAs, press, sees, standsOn, type } from '@/shell/testing/open-app';
import { freeEvent } from './fee-form';

test('a typed price is thrown away only after a question, and handed back without one', async () => {
  await openAppAs('organiser');
  const setFeeInfo = vi.fn();
  await open('Fee', { feeInfo: freeEvent(12), setFeeInfo });
  await back();
  await standsOn('HomeScreen');

  await open('Fee', { feeInfo: freeEvent(12), setFeeInfo });
  await type('Amount*', '10,50');
  await back();
  await sees('Discard this draft?');
  await press('Cancel');
  await press('Done');
  await standsOn('HomeScreen');
  expect(setFeeInfo).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ cash: 1050 }));
});
