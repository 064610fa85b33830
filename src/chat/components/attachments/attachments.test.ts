/*
 * Checks the plain functions behind the attachment views with tables of input and expected result:
 * which addresses open, how attachments are classified and replaced, and how types, sizes and
 * hosts are shown. Nothing is rendered, and opening an address is mocked.
 */
import { expect, test, vi } from 'vitest';
import { openAddress } from '@/platform/open-address';
import { openAttachment, trimUrl } from './addresses';
import { asShown, fileSizeText, kindOf, mimeTypeToIcon } from './kinds';

// Vitest moves this above the imports, so `openAttachment` already gets the mock and no row opens
// a real address.
vi.mock('@/platform/open-address');

// The second column is the full list of calls: one call with one argument, or none at all.
test.each([
  ['https://files.test/a.pdf', [['https://files.test/a.pdf']]],
  ['//files.test/a.pdf', [['https://files.test/a.pdf']]],
  ['javascript:alert(1)', []],
  ['tel:911', []],
  [undefined, []],
])('a press on an attachment at %s opens %j', (address, opened) => {
  // The mock is shared by all rows, so calls of an earlier row would otherwise be counted again.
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

const SOUND = 'https://a.test/1.aac';
// An undefined title means that the attachment must come back unchanged.
test.each([
  [{ type: 'giphy', thumb_url: 'https://a.test/1' }, undefined],
  [{ type: 'audio', asset_url: SOUND }, 'Attachment'],
  [{ type: 'voice', asset_url: SOUND, title: 'Hi.aac' }, 'Hi.aac'],
  [{ type: 'video', asset_url: SOUND }, 'Attachment'],
  [{ type: '' }, 'Attachment'],
])('in a message %j shows as the file %s', (attachment, title) => {
  expect(asShown(attachment)).toEqual(title ? { ...attachment, type: 'file', title } : attachment);
});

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
