/** A page has no icon to write on: the number stands on the page's root element, as `data-app-badge`. */
export function setAppBadge(count: number): void {
  const page = globalThis.document?.documentElement;
  if (page) page.dataset.appBadge = String(count);
}
