// @vitest-environment happy-dom
import { act, cleanup, renderHook } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { handleAlert } from '@/foundation/reporting/alert';
import { usePhotoLibrary } from './use-photo-library';
import { usePhotoUpload } from './use-photo-upload';

vi.mock('@/foundation/reporting/alert');
vi.mock('./use-photo-library');
afterEach(cleanup);

const PICKED = { path: 'blob:1', mime: 'image/png' };

// The first row also shows that "other" is ignored. A rejection raises no alert in the hook, since
// the upload functions report their own failures; an empty list does raise one.
test.each([
  ['the first stored photo takes its place', PICKED, async () => ['new', 'other'], ['uploading', 'new']],
  ['a failed upload leaves it', PICKED, () => Promise.reject(new Error('500')), ['uploading']],
  ['nothing stored is a failure', PICKED, async () => [], ['uploading', 'Error in uploading photo']],
  ['a cancelled pick uploads nothing', null, async () => ['new'], []],
])('the earlier photo: %s', async (_name, picked, answer, expected) => {
  const happened: unknown[] = [];
  vi.mocked(usePhotoLibrary).mockReturnValue(async () => picked);
  vi.mocked(handleAlert).mockImplementation((title) => void happened.push(title));
  // The promise's executor runs synchronously, so the real `resolve` is in place before the hook
  // renders.
  let release = () => {};
  // Holds the upload open, so that `isUploading` can be seen between pick and result.
  const held = new Promise<void>((resolve) => {
    release = resolve;
  });
  const { result } = renderHook(() =>
    usePhotoUpload<string>({ upload: () => held.then(answer), onChange: (photo) => happened.push(photo) }),
  );

  // The pick is not awaited: it cannot finish before `release` is called below, so waiting here
  // would hang.
  await act(async () => void result.current.pick());
  if (result.current.isUploading) happened.push('uploading');
  await act(async () => release());

  expect(happened).toEqual(expected);
  expect(result.current.isUploading).toBe(false);
});
