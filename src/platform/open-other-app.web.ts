export function openOtherApp(link: string): void {
  // Not in a new window: it would stay behind, empty.
  window.location.href = link;
}
