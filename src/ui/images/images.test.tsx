// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { IMAGE_URL } from '@/foundation/settings';
import { cacheKeyOf, isImageAddress } from './image-address';
import { Thumbnail } from './Thumbnail';
import { moveBy, UNZOOMED, zoomAt } from './zoom';

afterEach(cleanup);

test.each([
  ['https://pictures.quorvel.test/store/a.jpg', true],
  ['https://pictures.quorvel.test:8080/a.JPG?size=2', true],
  ['https://pictures.quorvel.test/a.Jpg', false],
  ['https://pictures.quorvel.test/a.webp', false],
  ['https://quorvel/a.jpg', false],
  ['https://q.quorvel.test/a.jpg', false],
  ['a.jpg', false],
  ['', false],
  [`${IMAGE_URL}/event-normal/a`, true],
])('%s leads to a picture: %s', (address, expected) => expect(isImageAddress(address)).toBe(expected));

test('a phone keeps a picture under its address without the signature, and each size for itself', () => {
  const keys = ['?Expires=1&Signature=a', '?Expires=2&Signature=b', '?w=90&Expires=1&Signature=a', ''].map(
    (signature) => cacheKeyOf(`https://pictures.quorvel.test/a.jpg${signature}`),
  );
  expect(keys[0]).toBe(keys[1]);
  expect(keys[2]).not.toBe(keys[1]);
  expect(keys[3]).toBe('https://pictures.quorvel.test/a.jpg');
});

test('a thumbnail falls back to the full picture once, then to the placeholder', () => {
  const onError = vi.fn();
  const uri = 'https://pictures.quorvel.test/imagecontainer/a.jpg';
  render(<Thumbnail accessibilityLabel="Team" onError={onError} style={{ width: 40, height: 40 }} uri={uri} />);
  const picture = () => screen.queryByAltText('Team');
  expect(picture()?.getAttribute('src')).toBe('https://pictures.quorvel.test/thumbnailcontainer/a.jpg');
  fireEvent.error(picture() as HTMLElement);
  expect(picture()?.getAttribute('src')).toBe(uri);
  expect(onError).not.toHaveBeenCalled();
  fireEvent.error(picture() as HTMLElement);
  expect(picture()).toBeNull();
  expect(onError).toHaveBeenCalledOnce();
});

test('zooming keeps the point under the fingers, and the picture in its view', () => {
  const size = { width: 400, height: 800 };
  const zoomed = zoomAt(UNZOOMED, 2, { x: 100, y: 50 }, size);
  expect(zoomed).toEqual({ scale: 2, x: -100, y: -50 });
  expect(zoomAt(zoomed, 0.1, { x: 100, y: 50 }, size)).toMatchObject({ scale: 1 });
  expect(Math.abs(zoomAt(zoomed, 0.1, { x: 100, y: 50 }, size).x)).toBe(0);
  expect(moveBy(zoomed, { x: 500, y: -900 }, size)).toEqual({ scale: 2, x: 200, y: -400 });
});
