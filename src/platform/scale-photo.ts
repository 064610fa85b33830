import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';

export const PHOTO_QUALITY = 0.8;
/** In pixels. In full size, the photos of an album would take longer than an upload may. */
const LONGEST_SIDE = 2048;

interface SizedPhoto {
  path?: string;
  width?: number;
  height?: number;
}

/** Saves a photo that was cropped or scaled. */
export async function saveChanged(photo: ReturnType<typeof ImageManipulator.manipulate>) {
  const drawn = await photo.renderAsync();
  const { uri } = await drawn.saveAsync({ format: SaveFormat.JPEG, compress: PHOTO_QUALITY });
  return { path: uri, mime: 'image/jpeg' };
}

/** Makes a very large photo smaller. One whose size is unknown stays as it is. */
export async function scaleDown<Photo extends SizedPhoto>(photo: Photo): Promise<Photo> {
  const { path, width = 0, height = 0 } = photo;
  if (!path || Math.max(width, height) <= LONGEST_SIDE) return photo;
  const side = width > height ? 'width' : 'height';
  return { ...photo, ...(await saveChanged(ImageManipulator.manipulate(path).resize({ [side]: LONGEST_SIDE }))) };
}
