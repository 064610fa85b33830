import NetInfo from '@react-native-community/netinfo';

export function watchReachability(
  address: string | undefined,
  report: (reachable: boolean | null) => void,
): () => void {
  if (address) NetInfo.configure({ reachabilityUrl: address, useNativeReachability: false });
  return NetInfo.addEventListener((state) => report(state.isInternetReachable));
}
