/**
 * Calls `open` with the id that a link or a message names, as a number. What is no positive whole number opens nothing: such
 * texts come from outside the app.
 */
export function withId(text: unknown, open: (id: number) => void): void {
  const id = readId(text);
  if (id) open(id);
}

export function readId(text: unknown): number | undefined {
  const id = /^\d+$/.test(String(text)) ? Number(text) : 0;
  return id > 0 && Number.isSafeInteger(id) ? id : undefined;
}
