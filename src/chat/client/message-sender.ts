import { path } from '@/foundation/http/path';
import { generateRandomKey } from '@/foundation/navigation/random-key';
import { noteFailure } from '@/foundation/reporting/faults';
import { formFile } from '@/platform/form-file';
import { FileState } from '../file-state';
import type { ChatAttachmentInfo, ChatMessageInfo, ChatUpload } from '../records';
import type { ChatMessageDraft, ConnectedChatUser } from './chat-client';
import type { ChatService } from './service';
import { attachmentsOf, type UnsentStore } from './unsent-store';

/** Sends the messages of one channel and uploads their files. How far each has come is in the store of unsent messages. */
export class MessageSender {
  /** Settles when all messages so far have been sent or have failed. */
  private sending: Promise<unknown> = Promise.resolve();

  constructor(
    private readonly channelId: string,
    private readonly calls: ChatService,
    private readonly unsent: UnsentStore,
    private readonly onSent: (message: ChatMessageInfo) => void,
  ) {}

  send({ quoted_message, ...draft }: ChatMessageDraft, user: ConnectedChatUser): Promise<void> {
    const { text, event, group, uploads, id = `${user.id}-${Date.now()}-${generateRandomKey(8)}` } = draft;
    const attachments = uploads ? attachmentsOf(uploads) : (draft.attachments ?? []);
    const message: ChatMessageInfo = {
      ...{ id, text, attachments, uploads, event, group, quoted_message, user },
      type: 'regular',
      status: 'sending',
      created_at: new Date().toISOString(),
    };
    this.unsent.putMessage(this.channelId, message);
    return this.deliver(message);
  }

  upload(upload: ChatUpload): Promise<ChatAttachmentInfo> {
    if (upload.attachment) return Promise.resolve(upload.attachment);
    const { id, file } = upload;
    const change = (fields: Partial<ChatUpload>) => this.unsent.changeUpload(this.channelId, upload, fields);
    return this.unsent.once(id, async () => {
      change({ state: FileState.UPLOADING });
      try {
        const form = new FormData();
        form.append('file', await formFile({ path: file.path, type: file.mime, name: file.name ?? 'file' }));
        const attachment = await this.calls.post<ChatAttachmentInfo>('/files', form);
        change({ state: FileState.UPLOADED, attachment });
        return attachment;
      } catch (error) {
        change({ state: FileState.UPLOAD_FAILED });
        throw error;
      }
    });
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
        this.onSent(await this.post(message));
      } catch (error) {
        // The "message.new" event can arrive even though the request fails, and has then taken it out of the store.
        const unsent = this.unsent.find(this.channelId, message.id);
        if (!unsent) return;
        this.unsent.putMessage(this.channelId, { ...unsent, status: 'failed' });
        throw error;
      }
    });
  }

  private async post({ id, text, event, group, quoted_message, ...files }: ChatMessageInfo): Promise<ChatMessageInfo> {
    const { uploads } = files;
    const attachments = uploads ? await Promise.all(uploads.map((upload) => this.upload(upload))) : files.attachments;
    const fields = { id, text, attachments, event, group, quotedId: quoted_message?.id };
    // Parallel requests could arrive in another order than the messages were written in.
    const request = this.sending.then(() => {
      // After a sign-out nothing more goes out.
      if (!this.unsent.find(this.channelId, id)) throw new Error('The message is no longer to be sent.');
      return this.calls.post<ChatMessageInfo>(path`/channels/${this.channelId}/messages`, fields);
    });
    this.sending = request.catch(() => undefined);
    return request;
  }
}
