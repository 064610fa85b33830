/** A page has no app icon, so the count goes into `data-app-badge` on the root element. */
export function setAppBadge(count: number): void {
  const page = globalThis.document?.documentElement;
  if (page) page.dataset.appBadge = String(count);
}
