// @vitest-environment happy-dom
import { expect, it } from 'vitest';
import { PhotoPickCancelled, pickPhoto } from './photo-library';

it('tells a user who left without a photo from a failure', async () => {
  const picked = pickPhoto({});
  // The picker's file input is already in the page, since `pickPhoto` awaits nothing before it
  // opens the library.
  document.querySelector('input[type=file]')?.dispatchEvent(new Event('cancel'));
  await expect(picked).rejects.toBeInstanceOf(PhotoPickCancelled);
});
