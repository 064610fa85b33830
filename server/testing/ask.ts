import { testServer } from './server';

interface Asked extends RequestInit {
  token?: string;
  /** Sent as JSON, by POST unless another method is named. */
  json?: unknown;
}

const jsonCall = (value: unknown) => ({
  method: 'POST',
  body: JSON.stringify(value),
  headers: { 'Content-Type': 'application/json' },
});

/** Asks the test server, or one at a whole address, and reads its answer. */
export async function ask(address: string, { token, json, ...init }: Asked = {}) {
  const call = { ...(json !== undefined && jsonCall(json)), ...init };
  const url = address.startsWith('http') ? address : process.env.EXPO_PUBLIC_API_URL + address;
  const reply = await fetch(url, {
    ...call,
    headers: { ...call.headers, ...(token && { Authorization: `Bearer ${token}` }) },
  });
  const text = await reply.text();
  const type = reply.headers.get('Content-Type');
  return { status: reply.status, type, body: type === 'application/json' ? JSON.parse(text) : text };
}

/** Asks the REST API as one of the sample people: `askAs('player', 'GET 5.6/events/201')`. */
export async function askAs(name: string, call: string, json?: unknown) {
  const [method, path] = call.split(' ');
  const { access_token: token } = await testServer.signIn(`${name}@quorvel.test`);
  return ask(`/api/v${path}`, { method, token, json });
}

/** Asks for tokens as the app does. */
export const grant = (fields: Record<string, string>, server = '') =>
  ask(`${server}/identity-server/connect/token`, {
    method: 'POST',
    body: new URLSearchParams({ client_id: 'quorvel-app', client_secret: 'local', ...fields }),
  });

export const signIn = (username: string, password = 'quorvel1', server = '') =>
  grant({ grant_type: 'password', username, password }, server);
