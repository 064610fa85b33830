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
  /** Where the picked file lies, for `formFile` and for drawing it. */
  path: string;
  mime: string;
}

interface Frame {
  width: number;
  height: number;
}

export interface PickOptions {
  /**
   * The frame to cut the photo to. On Android the user chooses the part; elsewhere it is the middle, since the iPhone's
   * own cutter knows squares only and a browser has none. "free" offers the phone's cutter without a frame, and in a
   * browser takes the whole photo.
   */
  crop?: Frame | 'free';
}

export class PhotoPickCancelled extends Error {
  override name = 'PhotoPickCancelled';
}

/** Whether a pick has failed because the phone keeps the app from its photos. */
export const isPhotoAccessRefused = (error: unknown): boolean =>
  error instanceof Error && error.message.includes('Cannot access images.');

const QUALITY = 0.8;

/** Cuts the photo to the frame's proportions, and to no more pixels than the frame has. */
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
    // iPhones keep photos in a form that other phones and browsers cannot show.
    preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
    allowsEditing: crop === 'free',
    ...(frame && system === 'android' ? { allowsEditing: true, aspect: [frame.width, frame.height] } : {}),
  });
  const photo = assets?.[0];
  if (!photo) throw new PhotoPickCancelled('No photo was chosen.');
  return frame ? cropTo(frame, photo) : { path: photo.uri, mime: photo.mimeType ?? 'image/jpeg' };
}

/** The phone keeps the app from its photos or from its camera. */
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

/** Lets the user take a photo and cut it. The list holds that one, or none. */
export async function takePhoto(): Promise<PickedPhoto[]> {
  if (!(await requestCameraPermissionsAsync()).granted) throw new AccessRefused('E_NO_CAMERA_PERMISSION');
  return asPhotos((await launchCameraAsync({ mediaTypes: ['images'], allowsEditing: true })).assets);
}
