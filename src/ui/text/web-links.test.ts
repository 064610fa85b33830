import { expect, test } from 'vitest';
import { splitAtWebLinks } from './web-links';

test.each([
  ['Rules: https://a.org/x?y=1&z=2#top', ['https://a.org/x?y=1&z=2#top']],
  ['www.a.org or\nHTTP://b.org', ['https://www.a.org', 'HTTP://b.org']],
  ['Seen www.a.org/x?! Or "http://b.org", then.', ['https://www.a.org/x', 'http://b.org']],
  ['(see https://a.org/Futsal_(sport)).', ['https://a.org/Futsal_(sport)']],
  ['javascript:alert(1) tel:555 quorvel://www.a.org ftp://www.a.org file:///etc', []],
  ['coach@www.a.org, awww.nice, www... and https://', []],
  ['', []],
])('the links in %j', (text, addresses) => {
  const parts = splitAtWebLinks(text);
  expect(parts.flatMap(({ address }) => address ?? [])).toEqual(addresses);
  expect(parts.map((part) => part.text).join('')).toBe(text);
});
