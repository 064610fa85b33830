export function watchLinks(_listener: (address: string) => void): () => void {
  return () => {};
}
