import { statusOf } from '@/foundation/http/failure';
import { SessionEnded } from '@/foundation/http/session';
import { noteFailure } from '@/foundation/reporting/faults';
import { watchReturn } from '@/platform/foreground';
import type { ChatEventInfo, ChatUserInfo } from '../records';
import { heartbeatOf, readSocketMessage, socketAddress, type Welcome } from './service-socket';
import type { ServiceToken } from './service-token';

const HEARTBEAT_MS = 25_000;
/** The service sends a sign of life every 30 seconds. */
const SILENCE_MS = 45_000;
const FIRST_RETRY_MS = 250;
const MAX_RETRY_MS = 10_000;

export interface SocketListener {
  /** Called after every successful connect or reconnect. */
  onWelcome: (welcome: Welcome) => void;
  onEvent: (event: ChatEventInfo) => void;
  /** The socket then reconnects by itself, unless it was refused. */
  onLost: (isRefused: boolean) => void;
}

/**
 * The WebSocket that delivers the chat's events. It reconnects with backoff until it is closed, and gets a new token when the
 * service no longer accepts the one that it had accepted before.
 */
export class LiveSocket {
  private socket: WebSocket | undefined;
  private heartbeat: ReturnType<typeof setInterval> | undefined;
  private retry: ReturnType<typeof setTimeout> | undefined;
  private retryMs = FIRST_RETRY_MS;
  private isLetIn = false;
  private isClosed = false;
  private usedToken = '';
  /** The service has let the user in with this token. */
  private wasAccepted = false;
  private lastMessageAt = 0;
  private readonly stopWatching: () => void;

  constructor(
    private readonly user: ChatUserInfo,
    private readonly token: ServiceToken,
    private readonly listener: SocketListener,
  ) {
    // Phones stop the timers of an app in the background.
    this.stopWatching = watchReturn(() => this.checkAtOnce());
    this.open();
  }

  close(): void {
    this.isClosed = true;
    this.stopWatching();
    this.closeSocket();
  }

  /** Drops the current connection and schedules a reconnect. */
  drop(): void {
    this.closeSocket();
    this.retry = setTimeout(() => this.open(), this.retryMs);
    this.retryMs = Math.min(2 * this.retryMs, MAX_RETRY_MS);
    this.listener.onLost(false);
  }

  /** Connects anew if the token has changed. Returns whether it does. */
  takeNewToken(): boolean {
    if (this.isClosed || this.usedToken === this.token.value) return false;
    this.wasAccepted = false;
    this.open();
    return true;
  }

  private open(): void {
    this.closeSocket();
    this.usedToken = this.token.value;
    const socket = new WebSocket(socketAddress(this.user, this.usedToken));
    this.socket = socket;
    this.lastMessageAt = Date.now();
    this.heartbeat = setInterval(() => this.checkLine(), HEARTBEAT_MS);
    socket.onmessage = ({ data }) => this.handleMessage(data);
    // An error is always followed by `onclose`, which handles it.
    socket.onerror = () => undefined;
    socket.onclose = () => this.drop();
  }

  private checkAtOnce(): void {
    if (this.socket) this.checkLine();
    else if (this.retry) this.open();
  }

  /** A dead connection, such as after the phone has slept, can take minutes to close. Silence shows it sooner. */
  private checkLine(): void {
    if (Date.now() - this.lastMessageAt > SILENCE_MS) {
      this.drop();
      return;
    }
    if (!this.isLetIn) return;
    // Reset the backoff only now that the connection has lasted for a while.
    this.retryMs = FIRST_RETRY_MS;
    this.socket?.send(heartbeatOf(this.user));
  }

  private handleMessage(data: unknown): void {
    this.lastMessageAt = Date.now();
    const message = readSocketMessage(data, this.user, this.isLetIn);
    if (message.kind === 'welcome') {
      this.isLetIn = true;
      this.wasAccepted = true;
      this.listener.onWelcome(message.welcome);
    }
    if (message.kind === 'event') this.listener.onEvent(message.event);
    if (message.kind === 'failure') this.drop();
    if (message.kind === 'refusal') void this.handleRefusal();
  }

  private async handleRefusal(): Promise<void> {
    const { usedToken, token, wasAccepted } = this;
    this.closeSocket();
    this.listener.onLost(!wasAccepted);
    if (!wasAccepted) return;
    try {
      await token.renew(usedToken);
      this.wasAccepted = false;
      if (!this.isClosed) this.open();
    } catch (error) {
      noteFailure(error);
      if (this.isClosed) return;
      const status = statusOf(error) ?? 500;
      if (status < 500 || error instanceof SessionEnded) this.listener.onLost(true);
      else this.drop();
    }
  }

  private closeSocket(): void {
    clearTimeout(this.retry);
    this.retry = undefined;
    clearInterval(this.heartbeat);
    this.isLetIn = false;
    const { socket } = this;
    if (!socket) return;
    // On Android a socket that is closed before it is open opens all the same.
    socket.onopen = () => socket.close();
    socket.onmessage = null;
    socket.onclose = null;
    socket.close();
    this.socket = undefined;
  }
}
