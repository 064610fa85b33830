import { encodeFields } from '@/foundation/http/query';
import { CHAT_SERVICE_URL, STREAM_KEY } from '@/foundation/settings';
import type { ChatEventInfo, ChatUserInfo } from '../records';
import { eventOf } from './service-converter';
import type { ServiceError, ServiceEvent, ServiceOwnUser } from './service-records';

/** What the service tells of the user as it opens a connection. */
export interface Welcome {
  connectionId: string;
  role: string;
  /** Unread messages in all channels. */
  unread: number;
  mutedIds: string[];
}

export type SocketMessage =
  | { kind: 'welcome'; welcome: Welcome }
  | { kind: 'refusal' }
  /** The service is busy or out of order. */
  | { kind: 'failure' }
  | { kind: 'event'; event: ChatEventInfo }
  /** It only says that the line is alive. */
  | { kind: 'sign' };

const TOO_MANY_CALLS = 9;

/** Holds the token, so it must not be logged. Connecting also writes the user's name and picture for everybody to see. */
export function socketAddress({ id, name, image }: ChatUserInfo, token: string): string {
  const details = {
    user_id: id,
    server_determines_connection_id: true,
    user_details: {
      id,
      name: name.trim() || undefined,
      // Others can't see a picture that lies on this phone.
      image: image.startsWith('http') ? image : undefined,
    },
  };
  const query = {
    json: JSON.stringify(details),
    api_key: STREAM_KEY,
    authorization: token,
    'stream-auth-type': 'jwt',
  };
  return `${CHAT_SERVICE_URL.replace(/^http/, 'ws')}/connect?${encodeFields(query)}`;
}

export const heartbeatOf = ({ id }: ChatUserInfo) => JSON.stringify([{ type: 'health.check', client_id: id }]);

/**
 * The first message decides: with a connection id the user is let in, and anything else, even plain text, refuses the token.
 * After that, what the app does not act on is only a sign of life.
 */
export function readSocketMessage(data: unknown, user: ChatUserInfo, isLetIn: boolean): SocketMessage {
  const message = parsed(data);
  const error = message?.error;
  if (error) {
    const isBusy = error.code === TOO_MANY_CALLS || Number(error.StatusCode) >= 500;
    return { kind: isBusy ? 'failure' : 'refusal' };
  }
  if (!isLetIn) {
    const welcome = message && welcomeOf(message);
    return welcome ? { kind: 'welcome', welcome } : { kind: 'refusal' };
  }
  const event = message && eventOf(message, user);
  return event ? { kind: 'event', event } : { kind: 'sign' };
}

interface Parsed extends ServiceEvent {
  error?: Partial<ServiceError> | null;
  connection_id?: string;
  me?: ServiceOwnUser | null;
}

function parsed(data: unknown): Parsed | undefined {
  try {
    const message = JSON.parse(String(data));
    if (typeof message === 'object' && message !== null) return message;
  } catch {}
  return undefined;
}

function welcomeOf({ connection_id, me }: Parsed): Welcome | undefined {
  if (!connection_id) return undefined;
  const mutes = Array.isArray(me?.mutes) ? me.mutes : [];
  return {
    connectionId: connection_id,
    role: me?.role ?? 'user',
    unread: me?.total_unread_count ?? 0,
    mutedIds: mutes.flatMap((mute) => mute?.target?.id ?? []),
  };
}
