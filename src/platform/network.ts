import NetInfo from '@react-native-community/netinfo';

/**
 * Reports whether the server at `address` answers: null until the first answer is known, afterwards true or false.
 * One watcher at a time: a new one takes the place of the last.
 */
export function watchReachability(
  address: string | undefined,
  report: (reachable: boolean | null) => void,
): () => void {
  // The system's own test asks a server on the internet, which a closed network may not let through.
  if (address)
    NetInfo.configure({
      reachabilityUrl: address,
      reachabilityMethod: 'HEAD',
      reachabilityTest: async () => true,
      useNativeReachability: false,
    });
  let answered = false;
  return NetInfo.addEventListener(({ isInternetReachable: reachable }) => {
    // NetInfo reports "unknown" while it rechecks; keep the last known value until then.
    if (typeof reachable !== 'boolean' && answered) return;
    answered = typeof reachable === 'boolean';
    report(reachable ?? null);
  });
}
