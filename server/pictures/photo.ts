import { EPhotoContainer, EPhotoSize } from '@/foundation/enums';
import type { PhotoInfo } from '@/foundation/photos/photo';
import type { Face, Scene } from './draw';

/** A drawn picture as a record; its number tells pictures of the same kind apart. */
export const drawnPhoto = (
  container: EPhotoContainer,
  kind: Scene | Face,
  number: number,
): PhotoInfo & { extension: string } => ({
  id: 0,
  name: `${kind}-${number}`,
  extension: 'png',
  container,
  size: EPhotoSize.Normal,
});

/** The address of a photo, for records that name their picture by it. */
export const addressOf = ({ name, extension, container, size }: PhotoInfo) =>
  `/pictures/${container}-${size}/`.toLowerCase() + (extension ? `${name}.${extension}` : name);

const named = <Value extends string>(values: Record<string, Value>, text = '') =>
  Object.values(values).find((value) => value.toLowerCase() === text);

/** The reverse of `addressOf`: profiles store an address, while most records that show a user hold a photo. */
export function photoAt(address: string | null): PhotoInfo | undefined {
  const [, folder, size, name, extension] = address?.match(/^\/pictures\/(\w+)-(\w+)\/([^/.]+)(?:\.(\w+))?$/) ?? [];
  const container = named(EPhotoContainer, folder);
  return name && container
    ? { id: 0, name, extension, container, size: named(EPhotoSize, size) ?? EPhotoSize.Normal }
    : undefined;
}
