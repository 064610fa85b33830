import NetInfo from '@react-native-community/netinfo';

/**
 * Reports whether the server at `address` answers, once the first answer is known and after each change. One watcher at
 * a time: a new one takes the place of the last.
 */
export function watchReachability(address: string | undefined, report: (reachable: boolean) => void): () => void {
  // The system's own test asks a server on the internet, which a closed network may not let through.
  if (address)
    NetInfo.configure({
      reachabilityUrl: address,
      reachabilityMethod: 'HEAD',
      reachabilityTest: async () => true,
      useNativeReachability: false,
    });
  return NetInfo.addEventListener(({ isInternetReachable }) => {
    // NetInfo reports "unknown" at first and whenever it rechecks. That is no reason to call the app offline.
    if (typeof isInternetReachable === 'boolean') report(isInternetReachable);
  });
}

/** Asks the server at once, instead of at the next regular check. */
export const recheckReachability = () => void NetInfo.refresh();
