import { ImageManipulator } from 'expo-image-manipulator';
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { showAlert } from '@/platform/alert';
import {
  handleCoachImage,
  handleDiscussionImagePick,
  handleEventImage,
  handleGroupImage,
  handleImagePick,
  handlePickBoardPostImage,
  handlePickGroupsImage,
  handlePickMemberImage,
  handlePickPostImage,
  type PickedImage,
} from './uploads';

const server = await vi.hoisted(async () => (await import('@/foundation/http/testing/recorder')).startRecorder());
vi.mock('@/platform/alert');

const picture = (text: string): PickedImage => ({ path: `data:image/png;base64,${btoa(text)}`, mime: 'image/png' });
const stored = [{ id: 1 }, { id: 2 }];

beforeEach(() => {
  vi.mocked(showAlert).mockClear();
  server.calls.length = 0;
  server.answer = () => ({ body: stored });
});
afterAll(server.stop);

const all = [
  [(image: PickedImage) => handleImagePick({}, image), '1.1/images', 'image', stored[0]],
  [handleDiscussionImagePick, '1.1/images/discussion', 'image', stored[0]],
  [handlePickBoardPostImage, '5.3/boards/image', 'image', stored[0]],
  [handlePickPostImage, '5.2/posts/image', 'image', stored[0]],
  [handlePickGroupsImage, '5.2/groups/image', 'image', stored[0]],
  [handlePickMemberImage, '5.1/members/image', 'image', stored[0]],
  [handleEventImage, '5.6/events/images', 'files', stored],
  [handleGroupImage, '5.8/groups/images', 'files', stored],
  [(image: PickedImage) => handleCoachImage([image]), '5.5/coaches/images', 'files', stored],
] as const;

test.each(all)('%o uploads to %s', async (upload, path, field, answer) => {
  expect(await upload(picture('pixels'))).toEqual(answer);
  expect(server.lines()).toEqual([`POST /api/v${path}`]);
  expect(server.calls[0]?.body).toContain(
    `name="${field}"; filename="image.png"\r\nContent-Type: image/png\r\n\r\npixels\r\n`,
  );
});

test('several pictures travel in one form, in their order', async () => {
  const inline = { data: btoa('second'), mime: 'image/jpeg', type: 'image/pjpeg' };
  await handleCoachImage([picture('first'), inline, picture('third')]);

  expect(server.calls).toHaveLength(1);
  const body = server.calls[0]?.body ?? '';
  expect(body.match(/first|second|third/g)).toEqual(['first', 'second', 'third']);
  expect(body).toContain('filename="image.jpeg"\r\nContent-Type: image/pjpeg');
});

test.each([
  [4032, 3024, { width: 2048 }],
  [3024, 4032, { height: 2048 }],
  [2048, 1536, undefined],
])('a photo of %i × %i pixels goes out with 2048 at most', async (width, height, size) => {
  const saveAsync = async () => ({ uri: picture('smaller').path });
  const resize = vi.fn(() => ({ renderAsync: async () => ({ saveAsync }) }));
  vi.spyOn(ImageManipulator, 'manipulate').mockReturnValue({ resize } as never);
  await handleCoachImage([{ ...picture('as it was'), width, height }]);
  expect(resize.mock.calls).toEqual(size ? [[size]] : []);
  expect(server.calls[0]?.body).toContain(size ? 'smaller' : 'as it was');
});

test('a cancelled pick and a list of pictures send nothing', async () => {
  expect(await handleImagePick({}, { didCancel: true })).toBe(null);
  expect(await handleEventImage({ error: 'no access' })).toBe(null);
  expect(await handlePickGroupsImage([picture('a'), picture('b')])).toBe(null);
  expect(server.calls).toEqual([]);
  expect(showAlert).not.toHaveBeenCalled();
});

test('an upload that stored nothing gives null', async () => {
  server.answer = () => ({ body: [] });
  expect(await handlePickMemberImage(picture('a'))).toBe(null);
});

test.each([handlePickMemberImage, handlePickGroupsImage, handlePickPostImage])(
  '%o takes an empty reply for nothing stored',
  async (upload) => {
    server.answer = () => ({});
    expect(await upload(picture('a'))).toBe(null);
    expect(showAlert).not.toHaveBeenCalled();
  },
);

test.each([
  ['the server refuses', () => ({ status: 413 }), picture('a')],
  ['the reply is empty', () => ({}), picture('a')],
  ['the picture cannot be read', () => ({ body: stored }), { path: 'data:nothing', mime: 'image/png' }],
  ['the picture has no type', () => ({ body: stored }), { path: 'data:,' }],
])('when %s, the user is told and the caller too', async (_name, answer, image) => {
  server.answer = answer;
  await expect(handleImagePick({}, image)).rejects.toThrow();
  expect(vi.mocked(showAlert).mock.calls.map(([title]) => title)).toEqual(['Error in uploading photo']);
});
