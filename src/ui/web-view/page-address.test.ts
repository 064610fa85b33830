import { expect, test } from 'vitest';
import { API_URL, getWebURL } from '@/foundation/settings';
import { pageAddress, securePageAddress } from './page-address';

test.each([
  ['https://example.com/a?b=c', 'https://example.com/a?b=c'],
  [' HTTP://example.com ', 'HTTP://example.com'],
  ['example.com:8080/a', 'https://example.com:8080/a'],
  ['//example.com', 'https://example.com'],
  [undefined, getWebURL()],
  ['', getWebURL()],
  ['javascript:alert(1)', getWebURL()],
  ['file:///etc/passwd', getWebURL()],
  ['intent://scan#Intent;end', getWebURL()],
  ['tel:5551234', getWebURL()],
])('shows %s as %s', (uri, address) => {
  expect(pageAddress(uri)).toBe(address);
});

test.each([
  ['HTTP://example.com/a?b=http://c', 'https://example.com/a?b=http://c'],
  ['https://example.com', 'https://example.com'],
  [`${API_URL}/terms`, `${API_URL}/terms`],
])('the app itself loads %s from %s', (address, secure) => {
  expect(securePageAddress(address)).toBe(secure);
});
