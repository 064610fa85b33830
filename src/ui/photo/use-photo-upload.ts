import { useState } from 'react';
import { handleAlert } from '@/foundation/reporting/alert';
import { orElse } from '@/foundation/storage/quietly';
import { UPLOAD_FAILED_MESSAGE } from '@/foundation/text/messages';
import type { PickedPhoto, PickOptions } from '@/platform/photo-library';
import { usePhotoLibrary } from './use-photo-library';

export interface PhotoUploadOptions<Stored> extends PickOptions {
  /** One of `@/foundation/photos/uploads`, which tell the user of their failures. */
  upload: (image: PickedPhoto) => Promise<Stored[] | null>;
  /** Called only after a successful upload, so the previous photo survives a cancelled pick or a failure. */
  onChange: (photo: Stored) => void;
}

/** `pick` opens the photo library, crops the chosen photo and uploads it. */
export function usePhotoUpload<Stored>({ crop, upload, onChange }: PhotoUploadOptions<Stored>) {
  const [isUploading, setUploading] = useState(false);
  const pickFromLibrary = usePhotoLibrary();

  const pick = async () => {
    const image = await pickFromLibrary({ crop });
    if (!image) return;
    setUploading(true);
    const stored = await orElse(upload(image), 'failed' as const);
    setUploading(false);
    if (stored === 'failed') return;
    if (stored?.[0]) onChange(stored[0]);
    else handleAlert(UPLOAD_FAILED_MESSAGE);
  };

  return { pick, isUploading };
}
