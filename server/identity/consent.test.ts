import { testServer } from '@server/testing/server';
import { beforeEach, expect, test } from 'vitest';
import type { Consent } from '@/platform/provider-consent';

const server = `${process.env.EXPO_PUBLIC_API_URL}/identity-server`;
beforeEach(() => testServer.reset());

async function choose(provider: string, id: string): Promise<Consent> {
  const page = await (await fetch(`${server}/consent/${provider}`)).text();
  const answers = [...page.matchAll(/value="([^"]+)"/g)].map(([, value = '']) =>
    JSON.parse(value.replaceAll('&quot;', '"')),
  );
  return answers.find((answer) => answer.id === id);
}

test.each([
  ['Google', 'google-leo', 'player@quorvel.test'],
  ['Google', 'google-ava', 'ava.lindgren@mail.test'],
  ['Google', 'google-dana', 'User with specified email already exists'],
  ['Facebook', 'facebook-maya', 'organiser@quorvel.test'],
  ['Facebook', 'facebook-rosa', ''],
])('whoever is chosen on the page of %s signs in as the one they are there: %s', async (provider, id, expected) => {
  const { accessToken } = await choose(provider, id);
  const fields = { client_id: 'quorvel-app', client_secret: 'local', grant_type: 'external', provider };
  const reply = await fetch(`${server}/connect/token`, {
    method: 'POST',
    body: new URLSearchParams({ ...fields, external_token: accessToken }),
  });
  const { access_token, error_description } = await reply.json();
  const account = await fetch(`${server}/account`, { headers: { Authorization: `Bearer ${access_token}` } });
  expect(error_description ?? (await account.json()).email).toBe(expected);
});
