/**
 * Picture addresses are stored without the origin, so that the data survives a change of port, and sent to the app with
 * it. Routes need not care: `serve` converts every body and every response.
 */
const PICTURES = '/pictures/';
const TEXT_WITH_ADDRESS = /(?<!\\)"\/pictures\//g;

export const storedAddress = (origin: string) => (text: string) =>
  text.startsWith(origin + PICTURES) ? text.slice(origin.length) : text;

/**
 * A value as JSON, with the origin put before each picture address. Quotes inside a string are escaped, so an unescaped
 * one before "/pictures/" always starts a string.
 */
export function sentJson(value: unknown, origin: string): string {
  const start = JSON.stringify(origin + PICTURES).slice(0, -1);
  return JSON.stringify(value).replaceAll(TEXT_WITH_ADDRESS, () => start);
}
