import {
  type ImagePickerOptions,
  launchImageLibraryAsync,
  UIImagePickerPreferredAssetRepresentationMode,
} from 'expo-image-picker';
import { system } from './system';

export interface PickedPhoto {
  /** Where the picked file lies, for `formFile` and for drawing it. */
  path: string;
  mime: string;
}

export interface PickOptions {
  /**
   * The frame to cut the photo to. Only Android's cutter keeps the frame's proportions; elsewhere the whole photo comes
   * and the frame that shows it cuts it.
   */
  crop?: { width: number; height: number };
}

export class PhotoPickCancelled extends Error {
  override name = 'PhotoPickCancelled';
}

const cutting = (crop: PickOptions['crop']): ImagePickerOptions =>
  crop && system === 'android' ? { allowsEditing: true, aspect: [crop.width, crop.height] } : {};

/** Lets the user choose one photo. Rejects with `PhotoPickCancelled` when the user leaves without one. */
export async function pickPhoto({ crop }: PickOptions): Promise<PickedPhoto> {
  const { assets } = await launchImageLibraryAsync({
    mediaTypes: ['images'],
    quality: 0.8,
    // iPhones keep photos in a form that other phones and browsers cannot show.
    preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
    ...cutting(crop),
  });
  const photo = assets?.[0];
  if (!photo) throw new PhotoPickCancelled('No photo was chosen.');
  return { path: photo.uri, mime: photo.mimeType ?? 'image/jpeg' };
}
