import { EPhotoContainer, EPhotoSize } from '@/foundation/enums';
import { IMAGE_URL } from '@/foundation/settings';

/** A picture in the image store. */
export interface PhotoInfo {
  id: number;
  /** The file's name without its extension; for container "None" its whole path in the store. */
  name: string;
  extension?: string | null;
  container: EPhotoContainer;
  size: EPhotoSize;
}

/** The address of a stored picture, in its own size or in the one asked for; empty when there is no picture. */
export function getPhoto(photo: PhotoInfo | null | undefined, size = EPhotoSize.None): string {
  // API responses are not validated, and a malformed photo must not crash the screen.
  if (!photo || typeof photo.name !== 'string' || typeof photo.container !== 'string') return '';
  const { name, extension, container } = photo;
  if (container === EPhotoContainer.None) return `${IMAGE_URL}/${name.replace(/^\//, '')}`;
  const shown = size === EPhotoSize.None ? photo.size : size;
  if (typeof shown !== 'string') return '';
  const folder = shown === EPhotoSize.None ? container : `${container}-${shown}`;
  return `${IMAGE_URL}/${folder.toLowerCase()}/${name}${extension ? `.${extension}` : ''}`;
}

/** The address of a picture that comes as its address or as its record, such as one that was just uploaded. */
export const addressOf = (photo: PhotoInfo | string | null | undefined): string | null =>
  (typeof photo === 'string' ? photo : photo?.name && getPhoto(photo)) || null;

/** The stored picture behind an address; undefined for one from elsewhere. */
export function photoAt(address: string | null | undefined): PhotoInfo | undefined {
  if (!address?.startsWith(`${IMAGE_URL}/`)) return undefined;
  const name = address.slice(IMAGE_URL.length + 1);
  return { id: 0, name, container: EPhotoContainer.None, size: EPhotoSize.None };
}
