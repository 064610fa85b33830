import { API_URL } from '@/foundation/settings';
import type { ChatEventInfo } from '../records';
import type { ConnectedChatUser } from './chat-client';

const ADDRESS = `${API_URL.replace(/^http/, 'ws')}/chat-service/events`;

const PULSE_MS = 20_000;
/** After this long without a message, the server has closed the connection. */
const HUNG_UP_MS = 150_000;
const FIRST_RETRY_MS = 250;
const LAST_RETRY_MS = 10_000;
/** The close code with which the server refuses the key or the token. */
const REFUSED = 4401;

export interface SocketListener {
  /** Called after every successful connect or reconnect. */
  onWelcome: (user: ConnectedChatUser) => void;
  onEvent: (event: ChatEventInfo) => void;
  /** The socket then reconnects by itself, unless it was refused. */
  onLost: (isRefused: boolean) => void;
}

/** The WebSocket that delivers the chat's events. It reconnects with backoff until it is closed. */
export class LiveSocket {
  private socket: WebSocket | undefined;
  private pulse: ReturnType<typeof setInterval> | undefined;
  private retry: ReturnType<typeof setTimeout> | undefined;
  private retryMs = FIRST_RETRY_MS;
  private isSilent = false;
  private heardAt = 0;

  constructor(
    private readonly greeting: { key: string; token: string; userId: string },
    private readonly listener: SocketListener,
  ) {
    this.open();
  }

  close(): void {
    clearTimeout(this.retry);
    this.leave();
  }

  private open(): void {
    const socket = new WebSocket(ADDRESS);
    this.socket = socket;
    this.isSilent = false;
    this.heardAt = Date.now();
    this.pulse = setInterval(() => this.check(), PULSE_MS);
    socket.onopen = () => socket.send(JSON.stringify(this.greeting));
    socket.onmessage = ({ data }) => this.hear(JSON.parse(String(data)));
    // An error is always followed by `onclose`, which handles it.
    socket.onerror = () => undefined;
    socket.onclose = ({ code }) => this.lose(code === REFUSED);
  }

  /**
   * A dead connection, such as after the phone has slept, can take minutes to close. A missed heartbeat detects it
   * sooner.
   */
  private check(): void {
    if (this.isSilent || Date.now() - this.heardAt > HUNG_UP_MS) this.lose();
    else if (this.socket?.readyState === WebSocket.OPEN) this.socket.send('');
    this.isSilent = true;
  }

  /** A message with a type is an event, one with a user is the welcome, and any other is the reply to a heartbeat. */
  private hear(message: ChatEventInfo | { type?: undefined; user?: ConnectedChatUser }): void {
    this.isSilent = false;
    this.heardAt = Date.now();
    if (message.type) this.listener.onEvent(message);
    else if (message.user) this.listener.onWelcome(message.user);
    // Reset the backoff only now that the connection has lasted for a heartbeat.
    else this.retryMs = FIRST_RETRY_MS;
  }

  /** Drops the current connection and, unless it was refused, schedules a reconnect. */
  lose(isRefused = false): void {
    this.leave();
    if (!isRefused) {
      this.retry = setTimeout(() => this.open(), this.retryMs);
      this.retryMs = Math.min(2 * this.retryMs, LAST_RETRY_MS);
    }
    this.listener.onLost(isRefused);
  }

  private leave(): void {
    clearInterval(this.pulse);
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
