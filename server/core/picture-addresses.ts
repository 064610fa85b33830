/**
 * The server remembers a picture's address without its origin, so that the data outlives a change of port; to the app it is
 * always whole. Calls need not care: every text that they get or answer passes here.
 */
const PICTURES = '/pictures/';

export const storedAddress = (origin: string) => (text: string) =>
  text.startsWith(origin + PICTURES) ? text.slice(origin.length) : text;

export const sentAddress = (origin: string) => (text: string) => (text.startsWith(PICTURES) ? origin + text : text);
