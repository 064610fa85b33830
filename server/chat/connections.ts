import { afterSave } from '@server/core/after-save';
import type { World } from '@server/world/world';
import type { ChatEventInfo } from '@/chat/records';
import { userOfChatToken } from './tokens';

/** The open connection of one of a user's devices. */
export interface Connection {
  userId: number;
  token: string;
  send: (event: ChatEventInfo) => void;
  /** Closes it and tells the client not to reconnect. */
  refuse: () => void;
}

/** Connections end with the process, so they are kept beside the stored world and not in it. */
const connectionsByWorld = new WeakMap<World, Set<Connection>>();

/** Returns a function that removes the connection again. */
export function addConnection(world: World, connection: Connection): () => void {
  const connections = connectionsByWorld.get(world) ?? new Set();
  connectionsByWorld.set(world, connections.add(connection));
  return () => void connections.delete(connection);
}

const connectionsOf = (world: World, userId: number) =>
  [...(connectionsByWorld.get(world) ?? [])].filter((connection) => connection.userId === userId);

export const isOnline = (world: World, userId: number): boolean => connectionsOf(world, userId).length > 0;

/** To be called when sessions are closed: the chat tokens that they had asked for have ended with them. */
export function closeEndedConnections(world: World): void {
  afterSave(world, () => {
    for (const connection of connectionsByWorld.get(world) ?? [])
      if (!userOfChatToken(world, connection.token)) connection.refuse();
  });
}

/** Sends an event to all of a user's devices, once the change that it tells of is saved. It is not built for a user who is offline. */
export function sendToUser(world: World, userId: number, makeEvent: () => ChatEventInfo): void {
  const connections = connectionsOf(world, userId);
  if (!connections.length) return;
  const event = makeEvent();
  afterSave(world, () => {
    for (const connection of connections) connection.send(event);
  });
}
