// @vitest-environment happy-dom

import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { useState } from 'react';
import { Provider } from 'react-redux';
import { createStore } from 'redux';
import { afterEach, expect, test, vi } from 'vitest';
import { EPhotoContainer, EPhotoSize } from '@/foundation/enums';
import { ImageService } from '@/foundation/photos/image-service';
import { handlePickMemberImage } from '@/foundation/photos/uploads';
import { handleAlert } from '@/foundation/reporting/alert';
import { IMAGE_URL } from '@/foundation/settings';
import { PhotoPickCancelled, pickPhoto } from '@/platform/photo-library';
import ImagePickerContainer from './ImagePickerContainer';
import { ImagePickerModal, type ImagePickerModalProps } from './ImagePickerModal';
import { EImageHandler } from './image-handler';

// Vitest moves these calls above the imports, so the components under test receive the mocked
// functions too.
vi.mock('@/foundation/photos/uploads');
vi.mock('@/foundation/reporting/alert');
vi.mock('@/platform/photo-library');
afterEach(cleanup);

const PHOTO = { id: 7, name: 'a', container: EPhotoContainer.Member, size: EPhotoSize.Normal };

/**
 * Keeps `visible` in state so that the sheet can really close: the library opens only after
 * `onModalHide`, which a sheet held open would have no reason to call.
 */
function Screen({ setPhoto }: Pick<ImagePickerModalProps, 'setPhoto'>) {
  const [visible, setVisible] = useState(true);
  const sheet = { imgHandlerType: EImageHandler.Member, isRemovable: true, photo: PHOTO, setPhoto };
  return <ImagePickerModal {...sheet} setVisible={setVisible} visible={visible} />;
}

/** What happens, in order, after a press on the entry. */
function choose(entry: string) {
  // Action types, alert titles and handed-over photos share one list, so a single comparison also
  // checks their order.
  const happened: unknown[] = [];
  const store = createStore((_state: object = {}, { type }) => {
    // Redux dispatches an action of its own, prefixed with "@@", when the store is created; it is
    // no result of the press.
    if (!type.startsWith('@@')) happened.push(type);
    return {};
  });
  // Set anew for each run, so that alerts land in this run's list and not in an earlier one.
  vi.mocked(handleAlert).mockImplementation((title) => void happened.push(title));
  render(
    <Provider store={store}>
      <Screen setPhoto={(photo) => happened.push(photo)} />
    </Provider>,
  );
  fireEvent.click(screen.getByText(entry));
  // The list is still filling when it is returned: whatever follows the sheet's closing is added
  // later, so callers wait before they compare.
  return happened;
}

// The expected entries are those between the two pending actions. A rejected upload adds none,
// because it goes to `noteFailure` and neither `setPhoto` nor `handleAlert` is called.
test.each([
  ['a stored photo replaces the old one', () => Promise.resolve(PHOTO), [PHOTO]],
  ['nothing stored is a failure and keeps the old one', () => Promise.resolve(null), ['Error in uploading photo']],
  ['a failed upload keeps the old one', () => Promise.reject(new Error('500')), []],
])('%s', async (_name, upload, expected) => {
  vi.mocked(pickPhoto).mockResolvedValue({ path: 'blob:1', mime: 'image/png' });
  vi.mocked(handlePickMemberImage).mockImplementation(upload);
  const happened = choose('Choose from Library');
  await waitFor(() => expect(happened).toEqual(['PENDING_START', ...expected, 'PENDING_END']));
});

test('a cancelled library changes nothing', async () => {
  // Earlier rows called `pickPhoto` too; without the reset, their calls could end the wait below
  // at once.
  vi.mocked(pickPhoto).mockReset().mockRejectedValue(new PhotoPickCancelled());
  const happened = choose('Choose from Library');
  await waitFor(() => expect(pickPhoto).toHaveBeenCalled());
  // The rejection takes the second handler of `then`, so `upload` is not entered and not even
  // PENDING_START appears.
  expect(happened).toEqual([]);
});

test('only "Remove Event Photo" hands over null', () => {
  // No wait is needed: this row calls `setPhoto` directly instead of recording a step for after
  // the sheet has gone.
  expect(choose('Remove Event Photo')).toEqual([null]);
});

/**
 * Only one surface has pictures, so "Photo 2" can be found only once the test has switched to
 * "Hard Ground".
 */
const THEMES = { soccer: [], grass: [], hardGround: ['a.png', 'b.png'], sand: [], wood: [] };

/**
 * Replaces `getThemes` before rendering, because `useThemes` reads it from `ImageService` while it
 * renders.
 */
function openContainer(getThemes: typeof ImageService.getThemes) {
  vi.spyOn(ImageService, 'getThemes').mockImplementation(getThemes);
  const setPhoto = vi.fn();
  render(
    <Provider store={createStore(() => ({ common: {} }))}>
      <ImagePickerContainer allowsThemes imgHandlerType={EImageHandler.Member} photo={PHOTO} setPhoto={setPhoto} />
    </Provider>,
  );
  fireEvent.click(screen.getByLabelText('Change photo'));
  return setPhoto;
}

test.each([
  ["the back end's themes", () => Promise.resolve(THEMES), 'Hard Ground', 'b.png'],
  [
    'the built-in themes when those cannot be read',
    () => Promise.reject(new Error('500')),
    'Sand',
    'theme/sand-scene-2.jpg',
  ],
])('the picker with a preview offers %s', async (_name, getThemes, tab, path) => {
  const setPhoto = openContainer(getThemes);
  fireEvent.click(screen.getByText('Choose a theme'));
  // The selector opens a moment after the sheet has gone, hence `findByText`. When the request
  // fails, the second built-in sand path is "sand-scene-" plus index 1 + 1, which gives
  // `theme/sand-scene-2.jpg`.
  fireEvent.click(await screen.findByText(tab));
  fireEvent.click(screen.getByLabelText('Photo 2'));
  expect(setPhoto).toHaveBeenCalledExactlyOnceWith(`${IMAGE_URL}/${path}`);
});

test('the picker with a preview uploads a photo from the library', async () => {
  vi.mocked(pickPhoto).mockResolvedValue({ path: 'blob:1', mime: 'image/png' });
  // The id 8 tells the uploaded photo from the current one, whose id is 7.
  vi.mocked(handlePickMemberImage).mockResolvedValue({ ...PHOTO, id: 8 });
  const setPhoto = openContainer(() => Promise.resolve(THEMES));
  // There is a photo, but `isRemovable` is left out, so the presenter gets no `remove` and draws
  // no such row.
  expect(screen.queryByText('Remove Event Photo')).toBeNull();
  fireEvent.click(screen.getByText('Change Photo'));
  await waitFor(() => expect(setPhoto).toHaveBeenCalledExactlyOnceWith({ ...PHOTO, id: 8 }));
});
