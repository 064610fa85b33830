import { createContext, useEffect, useEffectEvent, useState } from 'react';
import { noteFailure } from '@/foundation/reporting/faults';
import { pickFiles } from '@/platform/file-picker';
import type { PickedChatFile } from '../../client/chat-client';
import { useCurrentChannel, useProvided } from '../contexts';
import { useChannelState } from '../use-channel-state';
import { commandsFor, isCommand } from './commands';
import { FileState } from './file-state';
import { type Upload, useUploads } from './use-uploads';

/** The chat service's limits for one message. */
const MOST_ATTACHMENTS = 30;
export const MAX_TEXT_LENGTH = 5000;

function uploadErrorOf(uploads: Upload[]): string | undefined {
  if (uploads.length > MOST_ATTACHMENTS) return `A message can hold up to ${MOST_ATTACHMENTS} attachments.`;
  if (uploads.some(({ state }) => state === FileState.UPLOAD_FAILED))
    return 'An attachment could not be uploaded. Tap it to try again, or remove it.';
  return undefined;
}

/** The state of the message input. Only the input uses it, so that typing re-renders no message. */
export function useInputState() {
  const { channel, quotedMessage, clearQuotedMessage } = useCurrentChannel();
  const { uploads, add, retry, remove, clear } = useUploads(channel);
  const [text, setText] = useState('');
  const [isPickerOpen, setPickerOpen] = useState(false);
  /** Send was pressed while something was still being uploaded. */
  const [isWaiting, setWaiting] = useState(false);
  const { commands } = useChannelState(channel, ({ config }) => config);
  const isUploading = uploads.some(({ state }) => state === FileState.UPLOADING);
  const uploadError = uploadErrorOf(uploads);

  function sendMessage() {
    const words = text.trim();
    setWaiting(isUploading);
    if (isUploading || uploadError || (!words && uploads.length === 0)) return;
    // A command's result replaces all attachments, so the uploads are kept for the next message.
    const takesUploads = !isCommand(words, commands);
    const attachments = takesUploads ? uploads.flatMap(({ attachment }) => attachment ?? []) : [];
    // A failed message shows its own error in the list.
    channel.sendMessage({ text: words, attachments, quoted_message: quotedMessage }).catch(noteFailure);
    if (takesUploads) clear();
    setText('');
    setPickerOpen(false);
    clearQuotedMessage();
  }

  const sendPending = useEffectEvent(sendMessage);
  useEffect(() => {
    if (isWaiting && !isUploading) sendPending();
  }, [isWaiting, isUploading]);

  return {
    text,
    setText(typed: string) {
      setText(typed);
      setPickerOpen(false);
      if (typed) channel.keystroke();
    },
    sendMessage,
    isWaiting,
    /** Why nothing can be sent just now. */
    uploadError,
    uploads,
    imageUploads: uploads.filter(({ kind }) => kind === 'image'),
    fileUploads: uploads.filter(({ kind }) => kind === 'file'),
    uploadNewImage: (image: PickedChatFile) => add('image', { name: 'photo', ...image }),
    async pickFile() {
      for (const file of await pickFiles()) add('file', file);
    },
    retryUpload: retry,
    removeUpload(upload: Upload) {
      // Removing an attachment cancels a pending send.
      setWaiting(false);
      remove(upload);
    },
    suggestedCommands: isPickerOpen ? commands : commandsFor(text, commands),
    toggleCommandsPicker: () => setPickerOpen(!isPickerOpen),
  };
}

export const InputContext = createContext<ReturnType<typeof useInputState> | undefined>(undefined);

export const useMessageInputContext = () => useProvided(InputContext, 'MessageInput');
