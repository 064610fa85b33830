/** Once another tab removes what is stored under the key, this one calls `stop`, and loads the page anew. */
export function startAnewWhenRemoved(key: string, stop: () => void): void {
  if (typeof document === 'undefined') return;
  window.addEventListener('storage', (change) => {
    if (change.key !== key || change.newValue !== null) return;
    stop();
    location.reload();
  });
}
