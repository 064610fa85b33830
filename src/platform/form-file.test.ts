/*
 * Checks that the bytes behind a blob or data address reach the form as a file with the given name
 * and type.
 */
import { expect, it } from 'vitest';
import { formFile } from './form-file';

it.each([
  ['an object address', () => URL.createObjectURL(new Blob(['pixels']))],
  ['a data address', () => `data:image/png;base64,${btoa('pixels')}`],
])('sends the content behind %s as a named file', async (_, address) => {
  const form = new FormData();
  form.append('image', await formFile({ path: address(), type: 'image/png', name: 'image.png' }));
  const sent = form.get('image');
  // `get` may also return a string or null; the throw narrows the type for the lines below.
  if (!(sent instanceof File)) throw new Error('not a file');
  expect([sent.name, sent.type, await sent.text()]).toEqual(['image.png', 'image/png', 'pixels']);
});
