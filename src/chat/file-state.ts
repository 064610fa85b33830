export const FileState = {
  NO_FILE: 'no_file',
  UPLOADING: 'uploading',
  UPLOADED: 'uploaded',
  UPLOAD_FAILED: 'upload_failed',
} as const;

/** @unused The overlay on a file that is not uploaded yet. */
export const ProgressIndicatorTypes = { IN_PROGRESS: 'in_progress', RETRY: 'retry' } as const;
