import { signedIn } from '@server/core/guards';
import { badInput } from '@server/core/refusal';
import { type Caller, post, type Route } from '@server/core/route';
import { addressOf } from '@server/pictures/photo';
import { newId } from '@server/world/world';
import { EPhotoContainer, EPhotoSize } from '@/foundation/enums';
import type { PhotoInfo } from '@/foundation/photos/photo';

/** Stores the pictures of a form's field, in their order. */
async function store({ request, pictures, world }: Caller, field: string, container: EPhotoContainer) {
  const form = await request.formData().catch(() => {
    throw badInput('The body is no form.');
  });
  const files = form.getAll(field).filter((part) => part instanceof File);
  if (!files.length) throw badInput(`The form holds no "${field}".`);
  const photos: PhotoInfo[] = [];
  for (const file of files) {
    const stored = await pictures.add(new Uint8Array(await file.arrayBuffer()));
    if (!stored) throw badInput('The file is no picture.');
    photos.push({ id: newId(world), ...stored, container, size: EPhotoSize.Normal });
  }
  return photos;
}

const upload = (version: string, path: string, field: string, container: EPhotoContainer) =>
  post(version, path, { who: signedIn }, (call) => store(call, field, container));

/** For records that name their picture by its address: profiles and the posts of a board. */
const uploadForAddress = (version: string, path: string, field: string, container: EPhotoContainer) =>
  post(version, path, { who: signedIn }, async (call) => (await store(call, field, container)).map(addressOf));

export const imageRoutes: Route[] = [
  uploadForAddress('1.1', '/images', 'image', EPhotoContainer.User),
  uploadForAddress('5.3', '/boards/image', 'image', EPhotoContainer.Board),
  upload('1.1', '/images/discussion', 'image', EPhotoContainer.Discussion),
  upload('5.2', '/posts/image', 'image', EPhotoContainer.Post),
  upload('5.1', '/members/image', 'image', EPhotoContainer.Member),
  upload('5.2', '/groups/image', 'image', EPhotoContainer.Group),
  upload('5.8', '/groups/images', 'files', EPhotoContainer.Group),
  upload('5.6', '/events/images', 'files', EPhotoContainer.Event),
  upload('5.5', '/coaches/images', 'files', EPhotoContainer.Group),
];
