import { ImageManipulator } from 'expo-image-manipulator';
import {
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
  UIImagePickerPreferredAssetRepresentationMode,
} from 'expo-image-picker';
import { chooseArea, type PhotoFile } from './photo-cropper';
import { PHOTO_QUALITY, saveChanged } from './scale-photo';

export interface PickedPhoto {
  /** The file's local URI, for `formFile` and for display. */
  path: string;
  mime: string;
  /** In pixels, of a photo that was not scaled yet. */
  width?: number;
  height?: number;
}

interface Frame {
  width: number;
  height: number;
}

export interface PickOptions {
  /**
   * The size to crop to; "free" leaves it to the user. A browser has no cropper: it takes the centre, or with "free" the
   * whole photo.
   */
  crop?: Frame | 'free';
}

export class PhotoPickCancelled extends Error {
  override name = 'PhotoPickCancelled';
}

/** Whether picking failed because access to the photos is denied. */
export const isPhotoAccessRefused = (error: unknown): boolean =>
  error instanceof Error && error.message.includes('Cannot access images.');

/** Crops the photo to the frame's aspect ratio and scales it down to the frame's size. */
async function cropTo(frame: Frame, { uri, width, height }: PhotoFile): Promise<PickedPhoto> {
  const scale = Math.min(width / frame.width, height / frame.height);
  const cut = { width: Math.round(frame.width * scale), height: Math.round(frame.height * scale) };
  const picture = ImageManipulator.manipulate(uri).crop({
    ...cut,
    originX: Math.floor((width - cut.width) / 2),
    originY: Math.floor((height - cut.height) / 2),
  });
  if (scale > 1) picture.resize(frame);
  return saveChanged(picture);
}

const asPhoto = ({ uri, mimeType, width, height }: PhotoFile): PickedPhoto => ({
  path: uri,
  mime: mimeType ?? 'image/jpeg',
  width,
  height,
});

/** Lets the user choose one photo. Rejects with `PhotoPickCancelled` when the user leaves without one. */
export async function pickPhoto({ crop }: PickOptions): Promise<PickedPhoto> {
  const frame = crop === 'free' ? undefined : crop;
  const { assets } = await launchImageLibraryAsync({
    mediaTypes: ['images'],
    quality: PHOTO_QUALITY,
    // iPhones store photos as HEIC, which other phones and browsers cannot display.
    preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
  });
  const photo = assets?.[0];
  const area = photo && crop ? await chooseArea(photo, frame && frame.width / frame.height) : photo;
  if (!area) throw new PhotoPickCancelled('No photo was chosen.');
  return frame ? cropTo(frame, area) : asPhoto(area);
}

/** Access to the photos or the camera is denied. */
export class AccessRefused extends Error {
  override name = 'AccessRefused';

  constructor(readonly code: 'E_NO_LIBRARY_PERMISSION' | 'E_NO_CAMERA_PERMISSION') {
    super(code);
  }
}

/**
 * Lets the user choose several photos, which stay as they are. The list is empty when the user leaves without one. With a
 * `limit` they are for an album: no more than that, and compressed.
 */
export async function pickPhotos(limit?: number): Promise<PickedPhoto[]> {
  try {
    const { assets } = await launchImageLibraryAsync({
      mediaTypes: ['images'],
      allowsMultipleSelection: true,
      ...(limit ? { selectionLimit: limit, quality: PHOTO_QUALITY } : {}),
      preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
    });
    // A browser's picker knows no limit.
    return (assets ?? []).map(asPhoto).slice(0, limit);
  } catch (error) {
    throw isPhotoAccessRefused(error) ? new AccessRefused('E_NO_LIBRARY_PERMISSION') : error;
  }
}

/** Lets the user take and crop a photo. The list is empty when the user cancels. */
export async function takePhoto(): Promise<PickedPhoto[]> {
  if (!(await requestCameraPermissionsAsync()).granted) throw new AccessRefused('E_NO_CAMERA_PERMISSION');
  const photo = (await launchCameraAsync({ mediaTypes: ['images'] })).assets?.[0];
  const area = photo && (await chooseArea(photo));
  return area ? [asPhoto(area)] : [];
}
