import { createServer, type IncomingHttpHeaders } from 'node:http';
import type { AddressInfo } from 'node:net';

export interface Call {
  method: string;
  url: string;
  headers: IncomingHttpHeaders;
  body: string;
}

type Answer = { status?: number; body?: unknown } | undefined;

/**
 * A server for tests that look at the very bytes of a request. It remembers every call and answers what `answer` says;
 * without an answer the call hangs. It stands behind every address of the build and replaces the build's other settings by
 * those given, so start it before they are read:
 *
 *   const server = await vi.hoisted(async () => (await import('./testing/recorder')).startRecorder());
 */
export async function startRecorder(settings: Record<string, string> = {}) {
  const recorder = {
    url: '',
    calls: [] as Call[],
    answer: (_call: Call): Answer | Promise<Answer> => ({}),
    /** Method and address of every call, in the order of arrival. */
    lines: () => recorder.calls.map(({ method, url }) => `${method} ${url}`),
    stop: () => {
      server.closeAllConnections();
      server.close();
    },
  };
  const server = createServer(async (request, response) => {
    const pieces: Buffer[] = [];
    for await (const piece of request) pieces.push(piece);
    const { method = '', url = '', headers } = request;
    const call = { method, url, headers, body: Buffer.concat(pieces).toString() };
    recorder.calls.push(call);
    const answer = await recorder.answer(call);
    if (!answer) return;
    response.writeHead(answer.status ?? 200, { 'Content-Type': 'application/json' });
    response.end(answer.body === undefined ? '' : JSON.stringify(answer.body));
  });
  // On a busy machine it would hang up an idle connection just as the app uses it again.
  server.keepAliveTimeout = 0;
  await new Promise<void>((listening) => server.listen(0, '127.0.0.1', listening));
  recorder.url = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  for (const name of Object.keys(process.env)) if (name.startsWith('EXPO_PUBLIC_')) delete process.env[name];
  Object.assign(process.env, settings, { EXPO_PUBLIC_API_URL: recorder.url });
  return recorder;
}
