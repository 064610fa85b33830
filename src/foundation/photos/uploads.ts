import { SessionEnded } from '@/foundation/http/session';
import { handleAlert } from '@/foundation/reporting/alert';
import { noteFailure } from '@/foundation/reporting/faults';
import { UPLOAD_FAILED_MESSAGE } from '@/foundation/text/messages';
import { formFile } from '@/platform/form-file';
import { scaleDown } from '@/platform/scale-photo';
import { createGroupsImage, createMembersImage, createPostImage, ImageService } from './image-service';
import type { PhotoInfo } from './photo';

/** A picture as the photo library hands it over. */
export interface PickedImage {
  /** The local address of the file. */
  path?: string;
  mime?: string;
  /** In pixels, if known. */
  width?: number;
  height?: number;
  /** The type of the content, where it differs from `mime`. */
  type?: string;
  /** The content in Base64, for a picture without a file. */
  data?: string;
  didCancel?: boolean;
  error?: unknown;
}

type Picked = PickedImage | PickedImage[];

// Each function below uploads what the user picked. It resolves to null when there was nothing to upload or nothing was
// stored, so null never means that the user removed a photo. When the upload fails it alerts the user and rejects.

/** Where the screen keeps the picture's address, pass `PhotoInfo | string` as `Stored`, and the result to `addressOf`. */
export const handleImagePick = <Stored = PhotoInfo>(_options: object, image: Picked) =>
  uploadFirst<Stored>(ImageService.uploadImage, image);
export const handlePickBoardPostImage = (image: Picked) =>
  uploadFirst<PhotoInfo | string>(ImageService.uploadBoardPostImage, image);
/** @unused */
export const handleDiscussionImagePick = (image: Picked) => uploadFirst(ImageService.uploadDiscussionImage, image);
export const handlePickPostImage = (image: Picked) => uploadFirst(createPostImage, image);
export const handlePickGroupsImage = (image: Picked) => uploadFirst(createGroupsImage, image);
export const handlePickMemberImage = (image: Picked) => uploadFirst(createMembersImage, image);

export const handleEventImage = (image: Picked) => uploadOne(ImageService.uploadEventImage, 'files', image);
export const handleGroupImage = (image: Picked) => uploadOne(ImageService.uploadGroupImage, 'files', image);
export const handleCoachImage = (images: PickedImage[]) => uploadAll(ImageService.uploadCoachImage, 'files', images);

type Upload<Reply> = (form: FormData) => Promise<Reply>;

async function uploadFirst<Stored = PhotoInfo>(upload: Upload<Stored[] | null>, image: Picked): Promise<Stored | null> {
  return (await uploadOne(upload, 'image', image))?.[0] ?? null;
}

async function uploadOne<Reply>(upload: Upload<Reply>, field: string, image: Picked): Promise<Reply | null> {
  if (Array.isArray(image) || image.didCancel || image.error) return null;
  return uploadAll(upload, field, [image]);
}

async function uploadAll<Reply>(upload: Upload<Reply>, field: string, images: PickedImage[]): Promise<Reply> {
  try {
    const form = new FormData();
    for (const image of images) form.append(field, await fileOf(image));
    return await upload(form);
  } catch (error) {
    noteFailure(error);
    if (!(error instanceof SessionEnded)) handleAlert(UPLOAD_FAILED_MESSAGE);
    throw error;
  }
}

async function fileOf(image: PickedImage) {
  const { path, mime, type = mime, data } = await scaleDown(image);
  if (!mime || !type) throw new Error('The picked picture has no type.');
  return formFile({ path: path ?? `data:${type};base64,${data}`, type, name: `image.${mime.replace('image/', '')}` });
}
