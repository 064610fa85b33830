export function watchReachability(
  _address: string | undefined,
  report: (reachable: boolean | null) => void,
): () => void {
  report(true);
  return () => {};
}
