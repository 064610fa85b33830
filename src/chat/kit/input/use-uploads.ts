import { useRef, useState } from 'react';
import { noteFailure } from '@/foundation/reporting/faults';
import type { ChatChannel, PickedChatFile } from '../../client/chat-client';
import type { ChatAttachmentInfo } from '../../records';
import { FileState } from './file-state';

export interface Upload {
  id: number;
  kind: 'image' | 'file';
  file: PickedChatFile;
  state: (typeof FileState)[keyof typeof FileState];
  /** Once it is uploaded. */
  attachment?: ChatAttachmentInfo;
}

/** The files that will go out with the next message. Each is uploaded as soon as it is picked, and fails by itself. */
export function useUploads(channel: ChatChannel) {
  const [uploads, setUploads] = useState<Upload[]>([]);
  const made = useRef(0);

  const change = (id: number, fields: Partial<Upload>) =>
    setUploads((all) => all.map((upload) => (upload.id === id ? { ...upload, ...fields } : upload)));

  function start({ id, file }: Upload) {
    change(id, { state: FileState.UPLOADING });
    channel.upload(file).then(
      (attachment) => change(id, { state: FileState.UPLOADED, attachment }),
      (error) => {
        noteFailure(error);
        change(id, { state: FileState.UPLOAD_FAILED });
      },
    );
  }

  return {
    uploads,
    add(kind: Upload['kind'], file: PickedChatFile) {
      made.current += 1;
      const upload = { id: made.current, kind, file, state: FileState.UPLOADING };
      setUploads((all) => [...all, upload]);
      start(upload);
    },
    retry: start,
    remove: ({ id }: Upload) => setUploads((all) => all.filter((upload) => upload.id !== id)),
    clear: () => setUploads([]),
  };
}
