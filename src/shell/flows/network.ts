import { buffers, eventChannel } from 'redux-saga';
import { put, take } from 'typed-redux-saga';
import { UPDATE_NET_INFO } from '@/foundation/common/actions';
import { REACHABILITY_URL } from '@/foundation/settings';
import { action } from '@/foundation/store/actions';
import { watchReachability } from '@/platform/network';

interface Reachability {
  isInternetReachable: boolean | null;
}

/** Keeps only the latest state. The value is wrapped in an object because a saga channel rejects null. */
const watchNetwork = () =>
  eventChannel<Reachability>(
    (report) => watchReachability(REACHABILITY_URL, (isInternetReachable) => report({ isInternetReachable })),
    buffers.sliding(1),
  );

export function* monitorNetworkInfo() {
  const states = watchNetwork();
  try {
    while (true) yield* put(action(UPDATE_NET_INFO, yield* take(states)));
  } finally {
    states.close();
  }
}
