import { expect, test, vi } from 'vitest';
import { RequestFailure, UncheckedWrite } from './failure';
import { sendAgain } from './send-again';

const lost = new RequestFailure('lost', { config: { url: '/groups/1', method: 'put' } });
const gone = new RequestFailure('gone', { response: { status: 404, headers: {}, data: '' } });
const down = new RequestFailure('down', { response: { status: 503, headers: {}, data: '' } });
const unread = new RequestFailure('offline', { config: { url: '/groups/1', method: 'get' } });

test.each([
  ['is done', () => 'saved', 'saved'],
  ['finds the record deleted', () => Promise.reject(gone), gone],
  ['cannot read the record', () => Promise.reject(unread), expect.any(UncheckedWrite)],
  ['finds the back end down', () => Promise.reject(down), expect.any(UncheckedWrite)],
])('a save without an answer whose second try %s', async (_what, again, outcome) => {
  const send = vi.fn<() => unknown>(again).mockRejectedValueOnce(lost);
  expect(await sendAgain(async () => send()).catch((error) => error)).toEqual(outcome);
  expect(send).toHaveBeenCalledTimes(2);
});
