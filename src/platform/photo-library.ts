import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import {
  type ImagePickerAsset,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
  UIImagePickerPreferredAssetRepresentationMode,
} from 'expo-image-picker';
import { system } from './system';

export interface PickedPhoto {
  /** The file's local URI, for `formFile` and for display. */
  path: string;
  mime: string;
}

interface Frame {
  width: number;
  height: number;
}

export interface PickOptions {
  /**
   * The size to crop to. On Android the user chooses the area; elsewhere the centre is used, since the iOS editor only
   * crops squares and browsers have none. "free" opens the phone's editor without an aspect ratio, and keeps the whole
   * photo in a browser.
   */
  crop?: Frame | 'free';
}

export class PhotoPickCancelled extends Error {
  override name = 'PhotoPickCancelled';
}

/** Whether picking failed because access to the photos is denied. */
export const isPhotoAccessRefused = (error: unknown): boolean =>
  error instanceof Error && error.message.includes('Cannot access images.');

const QUALITY = 0.8;

/** Crops the photo to the frame's aspect ratio and scales it down to the frame's size. */
async function cropTo(frame: Frame, { uri, width, height }: ImagePickerAsset): Promise<PickedPhoto> {
  const scale = Math.min(width / frame.width, height / frame.height);
  const cut = { width: Math.round(frame.width * scale), height: Math.round(frame.height * scale) };
  const picture = ImageManipulator.manipulate(uri).crop({
    ...cut,
    originX: Math.floor((width - cut.width) / 2),
    originY: Math.floor((height - cut.height) / 2),
  });
  if (scale > 1) picture.resize(frame);
  const drawn = await picture.renderAsync();
  const saved = await drawn.saveAsync({ format: SaveFormat.JPEG, compress: QUALITY });
  return { path: saved.uri, mime: 'image/jpeg' };
}

/** Lets the user choose one photo. Rejects with `PhotoPickCancelled` when the user leaves without one. */
export async function pickPhoto({ crop }: PickOptions): Promise<PickedPhoto> {
  const frame = crop === 'free' ? undefined : crop;
  const { assets } = await launchImageLibraryAsync({
    mediaTypes: ['images'],
    quality: QUALITY,
    // iPhones store photos as HEIC, which other phones and browsers cannot display.
    preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
    allowsEditing: crop === 'free',
    ...(frame && system === 'android' ? { allowsEditing: true, aspect: [frame.width, frame.height] } : {}),
  });
  const photo = assets?.[0];
  if (!photo) throw new PhotoPickCancelled('No photo was chosen.');
  return frame ? cropTo(frame, photo) : { path: photo.uri, mime: photo.mimeType ?? 'image/jpeg' };
}

/** Access to the photos or the camera is denied. */
export class AccessRefused extends Error {
  override name = 'AccessRefused';

  constructor(readonly code: 'E_NO_LIBRARY_PERMISSION' | 'E_NO_CAMERA_PERMISSION') {
    super(code);
  }
}

const asPhotos = (assets: ImagePickerAsset[] | null): PickedPhoto[] =>
  (assets ?? []).map(({ uri, mimeType }) => ({ path: uri, mime: mimeType ?? 'image/jpeg' }));

/**
 * Lets the user choose several photos, which stay as they are. The list is empty when the user leaves without one. With a
 * `limit` they are for an album: no more than that, and compressed.
 */
export async function pickPhotos(limit?: number): Promise<PickedPhoto[]> {
  try {
    const { assets } = await launchImageLibraryAsync({
      mediaTypes: ['images'],
      allowsMultipleSelection: true,
      ...(limit ? { selectionLimit: limit, quality: QUALITY } : {}),
      preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
    });
    // A browser's picker knows no limit.
    return asPhotos(assets).slice(0, limit);
  } catch (error) {
    throw isPhotoAccessRefused(error) ? new AccessRefused('E_NO_LIBRARY_PERMISSION') : error;
  }
}

/** Lets the user take and crop a photo. The list is empty when the user cancels. */
export async function takePhoto(): Promise<PickedPhoto[]> {
  if (!(await requestCameraPermissionsAsync()).granted) throw new AccessRefused('E_NO_CAMERA_PERMISSION');
  return asPhotos((await launchCameraAsync({ mediaTypes: ['images'], allowsEditing: true })).assets);
}
