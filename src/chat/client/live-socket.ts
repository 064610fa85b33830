import { logger } from '@/foundation/reporting/logger';
import { API_URL } from '@/foundation/settings';
import type { ChatEventInfo } from '../records';
import type { ConnectedChatUser } from './chat-client';

const ADDRESS = `${API_URL.replace(/^http/, 'ws')}/chat-service/events`;

const HEARTBEAT_MS = 20_000;
/** After this long without a message, the server has closed the connection. */
const SERVER_TIMEOUT_MS = 150_000;
const FIRST_RETRY_MS = 250;
const MAX_RETRY_MS = 10_000;
/** The close code with which the server refuses the key or the token. */
const REFUSED = 4401;

export interface SocketListener {
  /** Called after every successful connect or reconnect. */
  onWelcome: (user: ConnectedChatUser) => void;
  onEvent: (event: ChatEventInfo) => void;
  /** The socket then reconnects by itself, unless it was refused. */
  onLost: (isRefused: boolean) => void;
}

/** A message with a type is an event, one with a user is the welcome, and any other is the reply to a heartbeat. */
type SocketMessage = ChatEventInfo | { type?: undefined; user?: ConnectedChatUser };

/** Something between the phone and the service may send what is no message. */
function messageOf(data: unknown): SocketMessage | undefined {
  try {
    const message = JSON.parse(String(data));
    if (typeof message === 'object' && message !== null) return message;
  } catch {}
  logger('The chat service has sent no message.');
  return undefined;
}

/** The WebSocket that delivers the chat's events. It reconnects with backoff until it is closed. */
export class LiveSocket {
  private socket: WebSocket | undefined;
  private heartbeat: ReturnType<typeof setInterval> | undefined;
  private retry: ReturnType<typeof setTimeout> | undefined;
  private retryMs = FIRST_RETRY_MS;
  private isAwaitingReply = false;
  private lastMessageAt = 0;

  constructor(
    private readonly credentials: { key: string; token: string; userId: string },
    private readonly listener: SocketListener,
  ) {
    this.open();
  }

  close(): void {
    clearTimeout(this.retry);
    this.closeSocket();
  }

  private open(): void {
    const socket = new WebSocket(ADDRESS);
    this.socket = socket;
    this.isAwaitingReply = false;
    this.lastMessageAt = Date.now();
    this.heartbeat = setInterval(() => this.checkHeartbeat(), HEARTBEAT_MS);
    socket.onopen = () => socket.send(JSON.stringify(this.credentials));
    socket.onmessage = ({ data }) => {
      const message = messageOf(data);
      if (message) this.handleMessage(message);
    };
    // An error is always followed by `onclose`, which handles it.
    socket.onerror = () => undefined;
    socket.onclose = ({ code }) => this.drop(code === REFUSED);
  }

  /**
   * A dead connection, such as after the phone has slept, can take minutes to close. A missed heartbeat detects it
   * sooner.
   */
  private checkHeartbeat(): void {
    if (this.isAwaitingReply || Date.now() - this.lastMessageAt > SERVER_TIMEOUT_MS) this.drop();
    else if (this.socket?.readyState === WebSocket.OPEN) this.socket.send('');
    this.isAwaitingReply = true;
  }

  private handleMessage(message: SocketMessage): void {
    this.isAwaitingReply = false;
    this.lastMessageAt = Date.now();
    if (message.type) this.listener.onEvent(message);
    else if (message.user) this.listener.onWelcome(message.user);
    // Reset the backoff only now that the connection has lasted for a heartbeat.
    else this.retryMs = FIRST_RETRY_MS;
  }

  /** Drops the current connection and, unless it was refused, schedules a reconnect. */
  drop(isRefused = false): void {
    this.closeSocket();
    if (!isRefused) {
      this.retry = setTimeout(() => this.open(), this.retryMs);
      this.retryMs = Math.min(2 * this.retryMs, MAX_RETRY_MS);
    }
    this.listener.onLost(isRefused);
  }

  private closeSocket(): void {
    clearInterval(this.heartbeat);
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
