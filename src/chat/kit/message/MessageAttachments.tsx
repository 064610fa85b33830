import { useRef } from 'react';
import { useAct } from '@/ui/form/use-act';
import { Attachment } from '../../components/attachments/Attachment';
import { FileAttachmentGroup } from '../../components/attachments/FileAttachmentGroup';
import { Gallery } from '../../components/attachments/Gallery';
import { asShown, sortAttachments } from '../../components/attachments/kinds';
import { type MessageProps, useMessagesContext } from '../contexts';

export function MessageAttachments({ message, alignment }: Pick<MessageProps, 'message' | 'alignment'>) {
  const { channel } = useMessagesContext();
  const act = useAct();
  const isActing = useRef(false);
  const { images, files, others } = sortAttachments(message.attachments.map(asShown));

  async function pressButton(name: string, value: string) {
    if (isActing.current) return;
    isActing.current = true;
    await act(() => channel.sendAction(message.id, { [name]: value }), { withSpinner: false });
    isActing.current = false;
  }

  return (
    <>
      {others.map((attachment, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: attachments have no id, and a message never reorders them
        <Attachment actionHandler={pressButton} alignment={alignment} attachment={attachment} key={index} />
      ))}
      <Gallery alignment={alignment} images={images} />
      {files.length > 0 ? (
        <FileAttachmentGroup alignment={alignment} files={files} handleAction={pressButton} messageId={message.id} />
      ) : null}
    </>
  );
}
