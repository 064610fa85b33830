import { expect, test } from 'vitest';
import { EPhotoContainer, EPhotoSize } from '@/foundation/enums';
import { IMAGE_URL } from '@/foundation/settings';
import { getPhoto, type PhotoInfo, photoAt } from './photo';

const photo = (fields: object): PhotoInfo => ({
  id: 1,
  name: 'abc',
  extension: 'jpg',
  container: EPhotoContainer.Group,
  size: EPhotoSize.None,
  ...fields,
});

test.each([
  [photo({}), undefined, '/group/abc.jpg'],
  [photo({ size: EPhotoSize.Normal }), undefined, '/group-normal/abc.jpg'],
  [photo({ size: EPhotoSize.Normal }), EPhotoSize.Thumbnail, '/group-thumbnail/abc.jpg'],
  [photo({ extension: '' }), undefined, '/group/abc'],
  [photo({ extension: undefined }), undefined, '/group/abc'],
  [photo({ container: EPhotoContainer.None, name: '/theme/grass.png' }), undefined, '/theme/grass.png'],
  [photo({ container: EPhotoContainer.None, name: 'theme/grass.png' }), EPhotoSize.Normal, '/theme/grass.png'],
])('%o in size %s lies at %s', (stored, size, address) => {
  expect(getPhoto(stored, size)).toBe(IMAGE_URL + address);
});

test.each([null, undefined, photo({ name: null }), photo({ container: 3 }), photo({ size: undefined })])(
  '%o has no address',
  (stored) => {
    expect(getPhoto(stored)).toBe('');
  },
);

test('only an address in the image store leads back to a picture', () => {
  const address = `${IMAGE_URL}/user/abc.jpg`;
  expect(getPhoto(photoAt(address))).toBe(address);
  expect(photoAt('https://elsewhere.example/abc.jpg')).toBeUndefined();
});
