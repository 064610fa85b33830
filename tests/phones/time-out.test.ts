import { expect, test } from '@jest/globals';
import { DeviceEventEmitter, NativeModules, Platform } from 'react-native';
import { isTimeout } from '@/foundation/http/failure';
import { send } from '@/foundation/http/send';

/** What the system tells of a failed call: its text and, on iOS alone, whether it has timed out. */
function failWith(...facts: unknown[]) {
  const fail = (id: number) =>
    queueMicrotask(() => DeviceEventEmitter.emit('didCompleteNetworkResponse', [id, ...facts]));
  NativeModules.Networking.sendRequest = Platform.select<unknown>({
    android: (_method: string, _url: string, id: number) => fail(id),
    ios: (_query: object, tell: (id: number) => void) => {
      tell(1);
      fail(1);
    },
  });
  return send({ method: 'get', url: 'https://quorvel.test/', timeout: 20_000 }).catch(isTimeout);
}

test('a call that takes too long is known from one that is lost', async () => {
  const [slow, lost] = Platform.select({
    android: [['timeout'], ['unexpected end of stream']],
    default: [
      ['The request timed out.', true],
      ['The network connection was lost.', false],
    ],
  });
  expect([await failWith(...slow), await failWith(...lost)]).toEqual([true, false]);
});
