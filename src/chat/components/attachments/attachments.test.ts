import { expect, test, vi } from 'vitest';
import { openAddress } from '@/platform/open-address';
import { openAttachment, trimUrl } from './addresses';
import { fileSizeText, kindOf, mimeTypeToIcon } from './kinds';

vi.mock('@/platform/open-address');

test.each([
  ['https://files.test/a.pdf', [['https://files.test/a.pdf']]],
  ['//files.test/a.pdf', [['https://files.test/a.pdf']]],
  ['javascript:alert(1)', []],
  ['tel:911', []],
  [undefined, []],
])('a press on an attachment at %s opens %j', (address, opened) => {
  vi.mocked(openAddress).mockClear();
  openAttachment(address);
  expect(vi.mocked(openAddress).mock.calls).toEqual(opened);
});

test.each([
  [{ type: 'image' }, 'image'],
  [{ type: 'image', og_scrape_url: 'https://a.test' }, 'card'],
  [{ type: 'giphy' }, 'card'],
  [{ type: 'video' }, 'media'],
  [{ type: 'audio' }, 'audio'],
  [{ type: 'poll' }, 'card'],
])('%j is drawn as %s', (attachment, kind) => expect(kindOf(attachment)).toBe(kind));

test.each([
  ['application/pdf', 'pdf'],
  ['APPLICATION/PDF', 'document'],
  ['application/vnd.ms-excel.addin.macroEnabled.12', 'spreadsheet'],
  ['application/vnd.oasis.opendocument.presentation-flat-xml', 'presentation'],
  ['application/vnd.rar', 'archive'],
  [undefined, 'document'],
])('%s has the %s picture', (type, picture) => expect(mimeTypeToIcon(type)).toBe(picture));

test('sizes come in bytes, and are shown in whole kilobytes', () => {
  expect([1, 2048, 2049, undefined, null].map(fileSizeText)).toEqual(['1 KB', '2 KB', '3 KB', ' KB', ' KB']);
});

test('a card shows the bare host of its link', () => {
  expect(['HTTPS://www.a.test/b', 'ftp://a.test', undefined].map(trimUrl)).toEqual(['a.test', 'ftp:', undefined]);
});
