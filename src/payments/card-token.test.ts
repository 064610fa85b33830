import { afterEach, expect, test, vi } from 'vitest';

const send = vi.fn(async (_request: { url: string }) => ({ data: { id: 'tok_1' } }));

afterEach(() => void vi.unstubAllEnvs());

test.each([
  ['production', '', 'https://api.stripe.com'],
  ['production', '/card-processor', 'https://api.stripe.com'],
  ['staging', '/card-processor', 'https://api.stripe.com'],
  ['develop', '', 'https://api.stripe.com'],
  ['develop', '/card-processor', 'https://api.example/card-processor'],
])('in the stage "%s" with the local path "%s" a card goes to %s', async (stage, path, host) => {
  vi.stubEnv('EXPO_PUBLIC_STAGE', stage);
  vi.stubEnv('EXPO_PUBLIC_API_URL', 'https://api.example');
  vi.stubEnv('EXPO_PUBLIC_LOCAL_CARD_PROCESSOR_PATH', path);
  vi.resetModules();
  vi.doMock('@/foundation/http/send', () => ({ send }));
  const { createCardToken } = await import('./card-token');
  await createCardToken({ cardNumber: '4242424242424242', expMonth: 12, expYear: 40, cvc: '123' });
  expect(send.mock.lastCall?.[0].url).toBe(`${host}/v1/tokens`);
});
