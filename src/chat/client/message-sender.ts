import { sendAgain } from '@/foundation/http/send-again';
import { generateRandomKey } from '@/foundation/navigation/random-key';
import { noteFailure } from '@/foundation/reporting/faults';
import { orElse } from '@/foundation/storage/quietly';
import { FileState } from '../file-state';
import type { ChatAttachmentInfo, ChatMessageInfo, ChatUpload } from '../records';
import type { ChatMessageDraft, ConnectedChatUser } from './chat-client';
import type { ChatService } from './service';
import { attachmentsOf, type UnsentStore } from './unsent-store';

/** The service signs a file's address for two weeks. A message can wait longer than that. */
const UPLOAD_LASTS_MS = 7 * 24 * 60 * 60 * 1000;

interface SenderHooks {
  /** Ends before the first of the messages goes out. */
  beforeSend: () => Promise<void>;
  onSent: (message: ChatMessageInfo) => void;
}

/** Sends the messages of one channel and uploads their files. How far each has come is in the store of unsent messages. */
export class MessageSender {
  /** Settles when all messages so far have been sent or have failed. */
  private sending: Promise<unknown> = Promise.resolve();

  constructor(
    private readonly channelId: string,
    private readonly service: ChatService,
    private readonly unsent: UnsentStore,
    private readonly hooks: SenderHooks,
  ) {}

  send({ quoted_message, ...draft }: ChatMessageDraft, user: ConnectedChatUser): Promise<void> {
    const { text, event, group, uploads, id = `${user.id}-${Date.now()}-${generateRandomKey(8)}` } = draft;
    const attachments = uploads ? attachmentsOf(uploads) : (draft.attachments ?? []);
    const message: ChatMessageInfo = {
      id,
      text,
      attachments,
      uploads,
      event,
      group,
      quoted_message,
      user,
      type: 'regular',
      status: 'sending',
      created_at: new Date().toISOString(),
    };
    this.unsent.putMessage(this.channelId, message);
    return this.deliver(message);
  }

  upload(upload: ChatUpload): Promise<ChatAttachmentInfo> {
    const { id, attachment, uploadedAt = Date.now() } = upload;
    if (!attachment) return this.unsent.once(id, () => this.uploadNow(upload));
    if (Date.now() - uploadedAt < UPLOAD_LASTS_MS) return Promise.resolve(attachment);
    // The phone may no longer have the file.
    return orElse(
      this.unsent.once(id, () => this.uploadNow(upload)),
      attachment,
    );
  }

  private async uploadNow(upload: ChatUpload): Promise<ChatAttachmentInfo> {
    const change = (fields: Partial<ChatUpload>) => this.unsent.changeUpload(this.channelId, upload, fields);
    change({ state: FileState.UPLOADING });
    try {
      const attachment = await this.service.upload(this.channelId, upload);
      change({ state: FileState.UPLOADED, attachment, uploadedAt: Date.now() });
      return attachment;
    } catch (error) {
      change({ state: upload.attachment ? FileState.UPLOADED : FileState.UPLOAD_FAILED });
      throw error;
    }
  }

  /** Goes on with what was under way when the app was closed. The service knows a message that it already has by its id. */
  resume(): void {
    const { draft, messages } = this.unsent.of(this.channelId);
    for (const upload of draft.uploads)
      if (upload.state === FileState.UPLOADING) this.upload(upload).catch(noteFailure);
    for (const message of messages) if (message.status === 'sending') this.deliver(message).catch(noteFailure);
  }

  private deliver(message: ChatMessageInfo): Promise<void> {
    return this.unsent.once(message.id, async () => {
      try {
        this.hooks.onSent(await this.post(message));
        // The service may give the answer to a command an id of its own.
        this.unsent.removeMessages(this.channelId, ({ id }) => id === message.id);
      } catch (error) {
        // The "message.new" event can arrive even though the request fails, and has then taken it out of the store.
        const unsent = this.unsent.find(this.channelId, message.id);
        if (!unsent) return;
        this.unsent.putMessage(this.channelId, { ...unsent, status: 'failed' });
        throw error;
      }
    });
  }

  private async post(message: ChatMessageInfo): Promise<ChatMessageInfo> {
    const { id, text, event, group, quoted_message, uploads } = message;
    const attachments = uploads ? await Promise.all(uploads.map((upload) => this.upload(upload))) : message.attachments;
    const fields = { id, text, attachments, event, group, quotedId: quoted_message?.id };
    // Parallel requests could arrive in another order than the messages were written in.
    const request = this.sending.then(async () => {
      await this.hooks.beforeSend();
      // After a sign-out nothing more goes out.
      if (!this.unsent.find(this.channelId, id)) throw new Error('The message is no longer to be sent.');
      // The service takes each message only once.
      return sendAgain(() => this.service.sendMessage(this.channelId, fields), { isUnseen: true });
    });
    this.sending = request.catch(() => undefined);
    return request;
  }
}
