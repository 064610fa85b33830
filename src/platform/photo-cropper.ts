import cropTool from '@bsky.app/expo-image-crop-tool';
import { system } from './system';

/** A photo's local file, and its size in pixels. */
export interface PhotoFile {
  uri: string;
  width: number;
  height: number;
  mimeType?: string;
}

/** iOS shows nothing above the library or the camera while they still close, and tells nobody of it. */
const PICKER_CLOSES_MS = system === 'ios' ? 600 : 0;

/**
 * Lets the user choose the area of a photo that is kept, of a given ratio of width to height or of any. Null when the
 * user leaves without one.
 */
export async function chooseArea({ uri }: PhotoFile, aspectRatio?: number): Promise<PhotoFile | null> {
  await new Promise((resolve) => setTimeout(resolve, PICKER_CLOSES_MS));
  try {
    const area = await cropTool.openCropperAsync({
      imageUri: uri,
      aspectRatio,
      format: 'jpeg',
      compressImageQuality: 0.8,
    });
    return { ...area, uri: area.path };
  } catch (error) {
    // The cropper has no code for it.
    if (error instanceof Error && error.message.includes('Crop cancelled')) return null;
    throw error;
  }
}
