import { afterSave } from '@server/core/after-save';
import { Refusal } from '@server/core/refusal';
import type { World } from '@server/world/world';
import type { ServiceEvent } from '@/chat/client/service-records';
import { chatTime, serviceDate } from './dates';
import { userOfToken } from './tokens';

/** The open connection of one of a user's devices. It hears only of what it has asked to watch, and of what is the user's own. */
export interface Connection {
  id: string;
  userId: number;
  token: string;
  /** The ids of the channels that it watches. */
  channels: Set<string>;
  /** The ids of the users of whom it hears when they come and go. */
  people: Set<number>;
  send: (event: ServiceEvent) => void;
  /** Closes it, and tells the client why. */
  refuse: (error: unknown) => void;
}

/** Connections end with the process, so they are kept beside the stored world and not in it. */
const connectionsByWorld = new WeakMap<World, Set<Connection>>();

export const connectionsOf = (world: World) => [...(connectionsByWorld.get(world) ?? [])];

/** Returns a function that removes the connection again. */
export function addConnection(world: World, connection: Connection): () => void {
  const connections = connectionsByWorld.get(world) ?? new Set();
  connectionsByWorld.set(world, connections.add(connection));
  return () => void connections.delete(connection);
}

export const isOnline = (world: World, userId: number): boolean =>
  connectionsOf(world).some((connection) => connection.userId === userId);

/** To be called when sessions are closed: the chat tokens that they had asked for have ended with them. */
export function closeEndedConnections(world: World): void {
  if (world.chatSettings.keepsConnections) return;
  afterSave(world, () => {
    for (const connection of connectionsOf(world))
      try {
        userOfToken(world, connection.token);
      } catch (error) {
        connection.refuse(error instanceof Refusal ? error.body : undefined);
      }
  });
}

/**
 * Sends an event to some connections, once the change behind it is saved. Each gets its own version, since unread counts differ.
 * An event without a date happens now.
 */
export function deliver(
  world: World,
  isFor: (connection: Connection) => boolean,
  makeEvent: (userId: number) => ServiceEvent,
): void {
  const now = chatTime(world);
  const messages = connectionsOf(world)
    .filter(isFor)
    .map((connection) => ({ connection, event: makeEvent(connection.userId) }));
  afterSave(world, () => {
    for (const { connection, event } of messages)
      connection.send({ ...event, created_at: serviceDate(event.created_at ?? now) });
  });
}
