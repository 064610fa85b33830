import { statusOf } from '@/foundation/http/failure';
import { path } from '@/foundation/http/path';
import { sendAgain } from '@/foundation/http/send-again';
import { quietly } from '@/foundation/storage/quietly';
import type {
  ChatAttachmentInfo,
  ChatChannelInfo,
  ChatEventInfo,
  ChatMemberInfo,
  ChatMessageInfo,
  ChatUpload,
} from '../records';
import type {
  ChatChannel,
  ChatChannelConfig,
  ChatChannelState,
  ChatMessageDraft,
  ConnectedChatUser,
} from './chat-client';
import type { LoadedChannel } from './loaded-channel';
import { MessageSender } from './message-sender';
import { isPreview, withArrived, withChanged, withNewest, withoutMessage, withReaction } from './messages';
import type { ServiceCalls } from './service-calls';
import type { UnsentStore } from './unsent-store';

const OLDER_MESSAGES = 30;
/** How often a typing event is sent at most, and how long the indicator stays after the last one. */
const TYPING_THROTTLE_MS = 2000;
const TYPING_SHOWN_MS = 5000;

const byUser = <Entry extends { user: { id: string } }>(entries: Entry[]): Record<string, Entry> =>
  Object.fromEntries(entries.map((entry) => [entry.user.id, entry]));

export class LocalChannel implements ChatChannel {
  readonly type = 'messaging';
  readonly cid: string;
  data: ChatChannelInfo;
  state: ChatChannelState = { messages: [], hasOlder: false, members: {}, read: {}, typing: {}, isRemoved: false };
  config: ChatChannelConfig = { reactions: true, replies: false, commands: [] };
  isLoaded = false;

  private received: ChatMessageInfo[] = [];
  /** The unsent messages as `state` shows them. */
  private shownUnsent: ChatMessageInfo[] = [];
  private unread = 0;
  /** The loaded messages may have changed unnoticed. */
  private hasMissedEvents = false;
  /** The server's time of the newest event or snapshot that has been applied. */
  private knownUntil = '';
  private loadingOlder: Promise<void> | undefined;
  private typingSentAt = 0;
  /** Settles when all reactions so far are with the service: a like and its withdrawal must arrive in their order. */
  private reacting: Promise<unknown> = Promise.resolve();
  private readonly listeners = new Set<() => void>();
  private readonly sender: MessageSender;

  constructor(
    readonly id: string,
    private readonly calls: ServiceCalls,
    private readonly unsent: UnsentStore,
    private readonly me: () => ConnectedChatUser,
  ) {
    this.cid = `messaging:${id}`;
    this.data = { id, type: 'messaging', cid: this.cid };
    this.sender = new MessageSender(id, calls, unsent, (message) =>
      this.changeReceived(withArrived(this.received, message)),
    );
    this.showUnsent();
  }

  subscribe(listener: () => void): () => void {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  }

  async watch(): Promise<void> {
    const from = this.hasMissedEvents ? this.received[0]?.id : undefined;
    await this.applySnapshot(await this.calls.get<LoadedChannel>(path`/channels/${this.id}`, { from }));
  }

  /** After an outage. Without a snapshot the user is no longer a member. */
  async catchUp(loaded?: LoadedChannel): Promise<void> {
    if (!loaded) {
      this.handleRemoval();
      return;
    }
    this.hasMissedEvents = true;
    // Every message that is loaded is read anew, so that somebody who has scrolled up keeps their place.
    const [oldest] = this.received;
    const isWhole = !oldest || loaded.messages.some(({ id }) => id === oldest.id);
    await (isWhole ? this.applySnapshot(loaded) : this.watch());
  }

  /**
   * Applies a snapshot from the server. If something newer has been applied already, the channel is loaded again instead.
   */
  async applySnapshot(loaded: LoadedChannel): Promise<void> {
    if (loaded.as_of < this.knownUntil) {
      this.knownUntil = '';
      return this.watch();
    }
    this.knownUntil = loaded.as_of;
    const messages = withNewest(this.received, loaded.messages, !this.hasMissedEvents);
    this.hasMissedEvents = false;
    const isFromStart = messages[0]?.id === loaded.messages[0]?.id;
    this.isLoaded = true;
    this.data = loaded.channel;
    this.config = loaded.config;
    this.unread = loaded.unread_count;
    this.changeReceived(messages, {
      hasOlder: isFromStart ? loaded.has_older : this.state.hasOlder,
      members: byUser(loaded.members),
      read: byUser(loaded.read),
      isRemoved: false,
    });
  }

  loadOlder(): Promise<void> {
    this.loadingOlder ??= this.fetchOlder().finally(() => {
      this.loadingOlder = undefined;
    });
    return this.loadingOlder;
  }

  private async fetchOlder(): Promise<void> {
    const [oldest] = this.received;
    if (!oldest || !this.state.hasOlder) return;
    const { messages, has_older } = await this.calls.get<Pick<LoadedChannel, 'messages' | 'has_older'>>(
      path`/channels/${this.id}/messages`,
      { before: oldest.id, limit: OLDER_MESSAGES },
    );
    // After a long time offline the message list is replaced, and this page would leave a gap.
    if (this.received[0]?.id !== oldest.id) return;
    this.changeReceived([...messages, ...this.received], { hasOlder: has_older });
  }

  countUnread(): number {
    return this.unread;
  }

  async markRead(): Promise<void> {
    const { unread } = this;
    this.unread = 0;
    this.change({});
    try {
      await this.calls.post(path`/channels/${this.id}/read`);
    } catch (error) {
      // Restore the count, unless an event has set a new one meanwhile.
      this.unread ||= unread;
      this.change({});
      throw error;
    }
  }

  sendMessage(message: ChatMessageDraft): Promise<void> {
    return this.sender.send(message, this.me());
  }

  upload(upload: ChatUpload): Promise<ChatAttachmentInfo> {
    return this.sender.upload(upload);
  }

  resume(): void {
    this.sender.resume();
  }

  async sendAction(messageId: string, action: Record<string, string>): Promise<ChatMessageInfo | undefined> {
    const { message } = await sendAgain(() => this.pressButton(messageId, action));
    this.changeReceived(message ? withArrived(this.received, message) : withoutMessage(this.received, messageId));
    return message;
  }

  private async pressButton(messageId: string, action: Record<string, string>): Promise<{ message?: ChatMessageInfo }> {
    try {
      return await this.calls.post(path`/messages/${messageId}/action`, action);
    } catch (error) {
      if (statusOf(error) === 404) return {};
      // Perhaps only the answer is lost. The picture then stands among the messages.
      await quietly(this.watch());
      const message = this.find(messageId);
      if (message && !isPreview(message)) return { message };
      throw error;
    }
  }

  sendReaction(messageId: string, type: string): Promise<void> {
    return this.react(messageId, type, true);
  }

  deleteReaction(messageId: string, type: string): Promise<void> {
    return this.react(messageId, type, false);
  }

  private async react(messageId: string, type: string, isGiven: boolean): Promise<void> {
    const before = this.find(messageId);
    const shown = before && withReaction(before, this.me(), type, isGiven);
    if (shown) this.replaceMessage(shown);
    const address = path`/messages/${messageId}/reactions/${type}`;
    try {
      const send = () => (isGiven ? this.calls.put(address) : this.calls.remove(address));
      const request = this.reacting.then(() => sendAgain(send));
      this.reacting = request.catch(() => undefined);
      await request;
    } catch (error) {
      // Roll back only if no event has changed the message meanwhile: it may just have been deleted.
      if (before && this.find(messageId) === shown) this.replaceMessage(before);
      throw error;
    }
  }

  keystroke(): void {
    if (Date.now() - this.typingSentAt < TYPING_THROTTLE_MS) return;
    this.typingSentAt = Date.now();
    void quietly(this.calls.post(path`/channels/${this.id}/typing`));
  }

  async update(data: { name: string; image: string }, message: { text: string }): Promise<void> {
    await this.calls.put(path`/channels/${this.id}`, { ...data, ...message });
  }

  async queryMembers(): Promise<ChatMemberInfo[]> {
    const members = await this.calls.get<ChatMemberInfo[]>(path`/channels/${this.id}/members`);
    this.change({ members: byUser(members) });
    return members;
  }

  async addMembers(users: string[]): Promise<void> {
    await this.calls.post(path`/channels/${this.id}/members`, { users });
  }

  async removeMembers(users: string[]): Promise<void> {
    try {
      await this.calls.remove(path`/channels/${this.id}/members`, { users });
    } catch (error) {
      // Perhaps only the answer is lost, or a repeated request has been refused.
      if (!(await this.areGone(users))) throw error;
    }
  }

  private async areGone(users: string[]): Promise<boolean> {
    const found = await quietly(this.calls.get<LoadedChannel[]>('/channels', { id: this.id }));
    if (!found) return false;
    // The service finds a channel for its members only.
    const members = found[0] ? byUser(found[0].members) : undefined;
    return users.every((id) => (members ? !members[id] : id === this.me().id));
  }

  /** Applies an event of this channel, or one about a user who may be a member. */
  handleEvent({ type, created_at, channel, user, member, message, last_read, unread_count }: ChatEventInfo): void {
    const { members, read, typing } = this.state;
    if (type === 'typing.start') {
      if (user && user.id !== this.me().id && !this.hasJustWritten(user, created_at)) this.showTyping(user);
      return;
    }
    if (type === 'user.presence.changed') {
      if (user && members[user.id]) this.change({ members: { ...members, [user.id]: { ...members[user.id], user } } });
      return;
    }
    if (type === 'notification.removed_from_channel') {
      this.handleRemoval();
      return;
    }
    if (created_at && created_at > this.knownUntil) this.knownUntil = created_at;
    if (channel) this.data = channel;
    if (unread_count !== undefined) this.unread = unread_count;
    const change: Partial<ChatChannelState> = {};
    if (type === 'message.new' && user) change.typing = without(typing, user.id);
    if (type === 'message.read' && user && last_read) change.read = { ...read, [user.id]: { user, last_read } };
    if (type === 'member.added' && member) change.members = { ...members, [member.user.id]: member };
    if (type === 'member.removed' && user) change.members = without(members, user.id);
    if (type === 'notification.added_to_channel' && this.state.isRemoved) {
      change.isRemoved = false;
      // Nothing was heard of the channel meanwhile.
      void quietly(this.watch());
    }
    if (message && type === 'message.new') this.changeReceived(withArrived(this.received, message), change);
    else if (message) this.changeReceived(withChanged(this.received, message), change);
    else this.change(change);
  }

  /** The user is no longer a member, so nothing more is heard of the channel. */
  handleRemoval(): void {
    this.isLoaded = false;
    this.hasMissedEvents = true;
    this.change({ isRemoved: true });
  }

  /** On a slow line the message can come before the sign that it is being typed. A user who types on sends another sign. */
  private hasJustWritten({ id }: ChatMemberInfo['user'], now = ''): boolean {
    const last = this.received.findLast(({ user }) => user?.id === id);
    return last !== undefined && Date.parse(now) - Date.parse(last.created_at) < TYPING_THROTTLE_MS;
  }

  private showTyping(user: ChatMemberInfo['user']): void {
    const entry = { user };
    this.change({ typing: { ...this.state.typing, [user.id]: entry } });
    setTimeout(() => {
      if (this.state.typing[user.id] === entry) this.change({ typing: without(this.state.typing, user.id) });
    }, TYPING_SHOWN_MS);
  }

  find(messageId: string): ChatMessageInfo | undefined {
    return this.state.messages.find(({ id }) => id === messageId);
  }

  /** Replaces a loaded message. */
  replaceMessage(message: ChatMessageInfo): void {
    this.changeReceived(withChanged(this.received, message));
  }

  /** Called whenever something unsent has changed, also by another client of the same user. */
  showUnsent(): void {
    if (this.unsent.of(this.id).messages !== this.shownUnsent) this.changeReceived(this.received);
  }

  /** The unsent messages stand last, so that the user notices a failure. What has arrived is no longer one of them. */
  private changeReceived(received: ChatMessageInfo[], change: Partial<ChatChannelState> = {}): void {
    this.received = received;
    const ids = new Set(received.map(({ id }) => id));
    const hasArrived = ({ id }: ChatMessageInfo) => ids.has(id);
    const { messages } = this.unsent.of(this.id);
    this.shownUnsent = messages;
    this.change({ ...change, messages: [...received, ...messages.filter((message) => !hasArrived(message))] });
    this.unsent.removeMessages(this.id, hasArrived);
  }

  private change(change: Partial<ChatChannelState>): void {
    this.state = { ...this.state, ...change };
    for (const listener of this.listeners) listener();
  }
}

function without<Entry>(entries: Record<string, Entry>, userId: string): Record<string, Entry> {
  const { [userId]: _gone, ...others } = entries;
  return others;
}
