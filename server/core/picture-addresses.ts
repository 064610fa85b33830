/**
 * The server remembers a picture's address without its origin, so that the data outlives a change of port; to the app it is
 * always whole. Calls need not care: every text that they get or answer passes here.
 */
const PICTURES = '/pictures/';
const TEXT_WITH_ADDRESS = /(?<!\\)"\/pictures\//g;

export const storedAddress = (origin: string) => (text: string) =>
  text.startsWith(origin + PICTURES) ? text.slice(origin.length) : text;

/** A value as JSON. Within a text every quote is escaped, so one without a backslash before it can only begin the address. */
export function sentJson(value: unknown, origin: string): string {
  const start = JSON.stringify(origin + PICTURES).slice(0, -1);
  return JSON.stringify(value).replaceAll(TEXT_WITH_ADDRESS, () => start);
}
