import type { PhotoFile } from './photo-cropper';

export type { PhotoFile } from './photo-cropper';

/** Browsers have no cropper: the whole photo is kept. */
export const chooseArea = async (photo: PhotoFile): Promise<PhotoFile | null> => photo;
