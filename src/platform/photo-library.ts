import { launchImageLibraryAsync } from 'expo-image-picker';

export interface PickedPhoto {
  path: string;
  mime: string;
}

export interface PickOptions {
  crop?: { width: number; height: number };
}

export class PhotoPickCancelled extends Error {
  override name = 'PhotoPickCancelled';
}

export async function pickPhoto(_options: PickOptions): Promise<PickedPhoto> {
  const result = await launchImageLibraryAsync({ mediaTypes: ['images'] });
  const photo = result.assets?.[0];
  if (!photo) throw new PhotoPickCancelled('No photo was chosen.');
  return { path: photo.uri, mime: photo.mimeType ?? 'image/jpeg' };
}
