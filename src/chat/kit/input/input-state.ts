import { createContext, useState } from 'react';
import { generateRandomKey } from '@/foundation/navigation/random-key';
import { noteFailure } from '@/foundation/reporting/faults';
import { pickFiles } from '@/platform/file-picker';
import { FileState } from '../../file-state';
import type { ChatDraft, ChatUpload, PickedChatFile } from '../../records';
import { useCurrentChannel, useProvided } from '../contexts';
import { useChannelDraft } from '../use-channel-draft';
import { useChannelState } from '../use-channel-state';
import { commandsFor, isCommand } from './commands';

/** The chat service takes more attachments, but not with addresses as long as those of its own files. */
const MOST_ATTACHMENTS = 10;
/** The chat service's limit. */
const MOST_LETTERS = 5000;

/** Why a draft cannot be sent as it is. */
function obstacleTo({ text, uploads }: ChatDraft): string | undefined {
  if (text.trim().length > MOST_LETTERS)
    return `A message can hold up to ${MOST_LETTERS.toLocaleString('en')} letters.`;
  if (uploads.length > MOST_ATTACHMENTS) return `A message can hold up to ${MOST_ATTACHMENTS} attachments.`;
  if (uploads.some(({ state }) => state === FileState.UPLOAD_FAILED))
    return 'An attachment could not be uploaded. Tap it to try again, or remove it.';
  return undefined;
}

/** The state of the message input. Only the input uses it, so that typing re-renders no message. */
export function useInputState() {
  const { client, channel, quotedMessage } = useCurrentChannel();
  const { unsent } = client;
  const draft = useChannelDraft(unsent, channel.id, (current) => current);
  const { text, uploads } = draft;
  const [isPickerOpen, setPickerOpen] = useState(false);
  const { commands } = useChannelState(channel, ({ config }) => config);

  // Read anew by each event: several can come before the next render.
  const current = () => unsent.of(channel.id).draft;
  const change = (fields: Partial<ChatDraft>) => unsent.changeDraft(channel.id, fields);

  /** Each file is uploaded as soon as it is picked, and fails by itself. */
  function add(kind: ChatUpload['kind'], file: PickedChatFile) {
    const upload: ChatUpload = { id: generateRandomKey(8), kind, file, state: FileState.UPLOADING };
    change({ uploads: [...current().uploads, upload] });
    startUpload(upload);
  }
  const startUpload = (upload: ChatUpload) => void channel.upload(upload).catch(noteFailure);

  function sendMessage() {
    const written = current();
    const words = written.text.trim();
    if (obstacleTo(written) || (!words && written.uploads.length === 0)) return;
    // A command's result replaces all attachments, so the uploads are kept for the next message.
    const [sent, kept] = isCommand(words, commands) ? [[], written.uploads] : [written.uploads, []];
    // A failed message shows its own error in the list.
    channel.sendMessage({ text: words, uploads: sent, quoted_message: quotedMessage }).catch(noteFailure);
    change({ text: '', uploads: kept, quoted: undefined });
    setPickerOpen(false);
  }

  return {
    text,
    setText(typed: string) {
      change({ text: typed });
      setPickerOpen(false);
      if (typed) channel.keystroke();
    },
    sendMessage,
    obstacle: obstacleTo(draft),
    uploads,
    imageUploads: uploads.filter(({ kind }) => kind === 'image'),
    fileUploads: uploads.filter(({ kind }) => kind === 'file'),
    // What is no picture for the chat service arrives as a file, which opens by its ending.
    uploadNewImage: ({ path, mime }: PickedChatFile) =>
      add('image', { path, mime, name: `photo${mime.replace(/.*\/(\w+).*/, '.$1')}` }),
    async pickFile() {
      for (const file of await pickFiles()) add('file', file);
    },
    retryUpload: startUpload,
    removeUpload: ({ id }: ChatUpload) => change({ uploads: current().uploads.filter((upload) => upload.id !== id) }),
    suggestedCommands: isPickerOpen ? commands : commandsFor(text, commands),
    toggleCommandsPicker: () => setPickerOpen(!isPickerOpen),
  };
}

export const InputContext = createContext<ReturnType<typeof useInputState> | undefined>(undefined);

export const useMessageInputContext = () => useProvided(InputContext, 'MessageInput');
