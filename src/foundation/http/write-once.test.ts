import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { clearAuthTokens } from '@/foundation/storage/tokens';
import { REQUEST_FAILED_MESSAGE } from '@/foundation/text/messages';
import { ERROR_NULL_RESPONSE, RequestFailure, UncheckedWrite } from './failure';
import { newRecord } from './new-record';
import { forgetOpenWrites } from './open-writes';
import { required } from './required';
import { SessionEnded } from './session';
import { doOnce, writeOnce } from './write-once';

const config = { url: '/posts', method: 'post' };
const lost = new RequestFailure('timeout', { config, code: 'ECONNABORTED' });
const refused = new RequestFailure('refused', { config, response: { status: 400, headers: {}, data: '' } });
const gateway = new RequestFailure('gateway', { config, response: { status: 504, headers: {}, data: '' } });
const empty = new Error(ERROR_NULL_RESPONSE);
const offline = new RequestFailure('offline', { config: { ...config, method: 'get' } });

/** Answers one after the other: an error is thrown. The last one stays. */
const answers = (...all: unknown[]) =>
  vi.fn(async () => {
    const next = all.length > 1 ? all.shift() : all[0];
    if (next instanceof Error) throw next;
    return next;
  });

const outcomeOf = (what: string, send: () => Promise<unknown>, find: () => Promise<unknown>) =>
  writeOnce({ send, find, whether: 'it was sent', what }).catch((error: Error) => error);

const whetherDone = (...all: unknown[]) => answers(...all) as () => Promise<boolean>;

const pay = (send: () => Promise<unknown>, isDone: () => Promise<boolean>) =>
  doOnce({ send, isDone, whether: 'it was paid', what: 'a game', isPayment: true }).catch((error: Error) => error.name);

afterEach(async () => {
  vi.useRealTimers();
  await forgetOpenWrites();
});

test.each([
  ['answered', answers(7), answers(), 7],
  ['lost, and there', answers(lost), answers(7), 7],
  ['lost, and there only after a moment', answers(lost), answers(undefined, 7), 7],
  ['lost while the network was gone for a moment', answers(gateway), answers(offline, 7), 7],
  ['refused, as it is there already', answers(refused), answers(7), 7],
  ['refused', answers(refused), answers(undefined), refused],
  ['refused, and not to be looked for', answers(refused), answers(offline), refused],
  ['answered without a body, and not there', answers(empty), answers(undefined), empty],
  ['answered without a body, and to be looked for only later', answers(empty), answers(offline, 7), 7],
])('a write that is %s', async (what, send, find, outcome) => {
  expect(await outcomeOf(what, send, find)).toBe(outcome);
  expect(send).toHaveBeenCalledTimes(1);
});

test('a lost write that is not there has failed; the next try looks once more, for a slow back end', async () => {
  const send = answers(lost, lost, 8);
  const find = answers(undefined, undefined, undefined, undefined, undefined, 7);
  for (const _try of [1, 2]) expect(await outcomeOf('slow', send, find)).not.toBeInstanceOf(UncheckedWrite);
  expect(await outcomeOf('slow', send, find)).toBe(7);
  expect(send).toHaveBeenCalledTimes(2);
});

test.each([
  ['without an answer', lost],
  ['answered without a body', empty],
  ['answered without what is required', null],
])('after a write %s that nobody could check, the next try looks before it sends', async (what, first) => {
  const reply = answers(first, 8);
  const send = async () => required(await reply());
  const find = answers(offline, offline, offline, 7);
  for (const _try of [1, 2]) expect(await outcomeOf(what, send, find)).toBeInstanceOf(UncheckedWrite);
  expect(await outcomeOf(what, send, find)).toBe(7);
  expect(reply).toHaveBeenCalledTimes(1);
  // Settled: the same text is a new one now.
  expect(await outcomeOf(what, send, find)).toBe(8);
});

test.each([
  ['is new to the list that the app holds', [{ id: 1 }], [[{ id: 2 }, { id: 1 }]], { id: 2 }],
  ['is new since the list was read for it', undefined, [[{ id: 1 }], [{ id: 2 }, { id: 1 }]], { id: 2 }],
  ['is an older one', [{ id: 1 }], [[{ id: 1 }]], new RequestFailure(REQUEST_FAILED_MESSAGE)],
  ['may be an older one, so that nothing is sent', undefined, [offline], offline],
  ['is found in a list that came without rows before', null, [undefined, [{ id: 1 }]], { id: 1 }],
])('a record of the same content %s', async (what, listed, lists, outcome) => {
  const list = answers(...lists) as () => Promise<{ id: number }[]>;
  const send = answers(lost) as () => Promise<{ id: number }>;
  const paid = writeOnce({ send, ...newRecord({ list, isIt: () => true, listed }), whether: 'it was sent', what });
  expect(await paid.catch((error: Error) => error)).toEqual(outcome);
  expect(send).toHaveBeenCalledTimes(outcome === offline ? 0 : 1);
});

describe('a payment without an answer', () => {
  const OPEN = 'UncheckedWrite';
  const send = answers(8);
  beforeEach(async () => {
    vi.useFakeTimers({ toFake: ['Date'] });
    send.mockClear();
    expect(await pay(answers(lost), whetherDone(false))).toBe(OPEN);
  });

  test('is not sent again while the first may still arrive', async () => {
    vi.setSystemTime(Date.now() + 119_000);
    expect(await pay(send, whetherDone(false))).toBe(OPEN);
    expect(await pay(send, whetherDone(offline))).toBe(OPEN);
    expect(await pay(send, whetherDone(true))).toBe(true);
    expect(send).not.toHaveBeenCalled();
  });

  test.each([
    ['two minutes later', () => void vi.setSystemTime(Date.now() + 120_000)],
    ['by the next user', forgetOpenWrites],
  ])('can be sent %s', async (_, wait) => {
    await wait();
    expect(await pay(answers(refused), whetherDone(false))).toBe('RequestFailure');
    // The refusal is an answer: nothing is open any more.
    expect(await pay(answers(8), whetherDone(false))).toBe(8);
  });
});

test('a refund without an answer has not failed either, but can be sent again at once', async () => {
  const refund = (send: () => Promise<unknown>) =>
    doOnce({ send, isDone: whetherDone(false), whether: 'it was refunded', what: 1, isRefund: true });
  await expect(refund(answers(lost))).rejects.toBeInstanceOf(UncheckedWrite);
  expect(await refund(answers(8))).toBe(8);
});

test.each([
  ['is sent', 1, 0],
  ['is looked for', 1, 1],
])('a write whose user signs out while it %s goes no further', async (what, sent, looks) => {
  const send = vi.fn(async () => {
    if (!looks) await clearAuthTokens();
    throw lost;
  });
  const find = vi.fn(async () => {
    await clearAuthTokens();
    return undefined;
  });
  expect(await outcomeOf(what, send, find)).toBeInstanceOf(SessionEnded);
  expect([send, find].map((call) => call.mock.calls.length)).toEqual([sent, looks]);
});
