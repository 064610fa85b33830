/**
 * Calls `open` with the id from a link or push message, as a number. The value comes from outside the app, so anything
 * but a positive integer is ignored.
 */
export function withId(text: unknown, open: (id: number) => void): void {
  const id = readId(text);
  if (id) open(id);
}

export function readId(text: unknown): number | undefined {
  const id = /^\d+$/.test(String(text)) ? Number(text) : 0;
  return id > 0 && Number.isSafeInteger(id) ? id : undefined;
}
