import { ask } from '@server/testing/ask';
import { testServer } from '@server/testing/server';
import { charge, saleOfEvent } from '@server/world/payments';
import { beforeEach, expect, test } from 'vitest';
import { EOrderStatus } from '@/foundation/enums';

beforeEach(() => testServer.reset());

const ORGANISER = 1;
const PLAYER = 2;

async function as(email: string) {
  const { access_token: token } = await testServer.signIn(email);
  const call = (method: string) => (path: string, json?: object) =>
    ask(`/api/v${path}`, { token, method, ...(json && { json }) });
  return { get: call('GET'), post: call('POST'), put: call('PUT'), remove: call('DELETE') };
}
const vendorType = 0;

test('cards', async () => {
  const leo = await as('player@quorvel.test');
  console.log(
    (await leo.get('5.2/cards?limit=10&vendorType=0')).body,
    (await leo.get('5.2/customers?customerType=0')).body,
  );
  const maya = await as('organiser@quorvel.test');
  for (const path of [
    '5.2/accounts',
    '5.2/accounts/loginLink',
    '5.2/balances',
    '5.2/payouts',
    '5.5/users/1/products',
    '5.5/users/1/payments',
    '5.5/users/1/products/207',
  ])
    console.log(path, JSON.stringify((await maya.get(path)).body, null, 1));
  console.log((await leo.get('5.5/users/2/payments')).body);
});
