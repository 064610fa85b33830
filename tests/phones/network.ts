// biome-ignore-all lint/suspicious/noReactNativeDeepImports: this stands in for the start of the runtime
/** A phone's network: react-native's own XMLHttpRequest, FormData and WebSocket, over a native side that really calls the local server. */
import { readFileSync } from 'node:fs';
import { request } from 'node:http';
import type { Hooks } from '@server/testing/hooks';
import { act } from '@testing-library/react-native/pure';
import { DeviceEventEmitter, NativeModules, Platform } from 'react-native';
import type { WebSocket as NodeSocket } from 'ws';

/** Given by `environment.js`. */
declare const outside: { hooks: Hooks; WebSocket: typeof NodeSocket; isOver: boolean };

/** Controls the server from a test: inspect its requests, fail or delay them, expire tokens. */
export const { hooks } = outside;

globalThis.XMLHttpRequest = require('react-native/Libraries/Network/XMLHttpRequest').default;
globalThis.FormData = require('react-native/Libraries/Network/FormData').default;

type Pairs = [string, string][];
type Body = { string?: string; formData?: { headers: Pairs | object; string?: string; uri?: string }[] };
const pairs = (headers: Pairs | object): Pairs => (Array.isArray(headers) ? headers : Object.entries(headers));

let underWay = 0;

/** Waits until every request has its response, and the responses have caused no further request. */
export async function allHeard(): Promise<void> {
  for (let quiet = 0; quiet < 3; quiet = underWay ? 0 : quiet + 1)
    await act(() => new Promise<void>((resolve) => setTimeout(resolve)));
}

function send(id: number, method: string, url: string, headers: Pairs | object, { string, formData }: Body) {
  const emit = (event: string, ...facts: unknown[]) => outside.isOver || DeviceEventEmitter.emit(event, [id, ...facts]);
  const end = (failure: string | null) => {
    underWay--;
    emit('didCompleteNetworkResponse', failure, false);
  };
  const form = formData?.flatMap((part) => [
    ['--between', ...pairs(part.headers).map((pair) => pair.join(': ')), '', ''].join('\r\n'),
    part.string ?? readFileSync(String(part.uri).replace('file://', '')),
    '\r\n',
  ]);
  underWay++;
  const call = request(url, { method, headers: Object.fromEntries(pairs(headers)) }, (answer) => {
    emit('didReceiveNetworkResponse', answer.statusCode, answer.headers, url);
    let text = '';
    answer.setEncoding('utf8').on('data', (piece) => {
      text += piece;
    });
    answer.on('close', () => {
      emit('didReceiveNetworkData', text);
      end(answer.complete ? null : 'The answer broke off.');
    });
  }).on('error', (error) => end(error.message));
  if (form) call.setHeader('content-type', 'multipart/form-data; boundary=between');
  for (const piece of form ?? []) call.write(piece);
  call.end(form ? '--between--\r\n' : string);
}

let requests = 0;
NativeModules.Networking.sendRequest = Platform.select<unknown>({
  android: (method: string, url: string, id: number, headers: Pairs, body: Body) =>
    send(id, method, url, headers, body),
  ios: (query: { method: string; url: string; headers: object; data: Body }, tell: (id: number) => void) => {
    tell(++requests);
    send(requests, query.method, query.url, query.headers, query.data);
  },
});

const sockets = new Map<number, NodeSocket>();
// Read now: the app may close a socket after the last test, when its modules are gone.
const isIphone = Platform.OS === 'ios';

/** How many sockets are open or opening. */
export const countSockets = () => sockets.size;

Object.assign(NativeModules.WebSocketModule, {
  connect(address: string, _protocols: unknown, _options: unknown, id: number) {
    const emit = (event: string, facts: object) => outside.isOver || DeviceEventEmitter.emit(event, { id, ...facts });
    const socket = new outside.WebSocket(address);
    sockets.set(id, socket);
    // It counts as a pending request until the server's first message.
    underWay++;
    void new Promise((resolve) => socket.once('message', resolve).once('close', resolve)).then(() => underWay--);
    socket.on('open', () => emit('websocketOpen', { protocol: '' }));
    socket.on('message', (data) => emit('websocketMessage', { type: 'text', data: String(data) }));
    socket.on('error', ({ message }) => emit('websocketFailed', { message }));
    socket.on('close', (code, reason) => {
      sockets.delete(id);
      emit('websocketClosed', { code, reason: String(reason) });
    });
  },
  send: (text: string, id: number) => sockets.get(id)?.send(text),
  close(code: number, reason: string, id: number) {
    const socket = sockets.get(id);
    // Android ignores this while a socket opens.
    if (isIphone || socket?.readyState === socket?.OPEN) socket?.close(code, reason);
  },
});
globalThis.WebSocket = require('react-native/Libraries/WebSocket/WebSocket').default;
