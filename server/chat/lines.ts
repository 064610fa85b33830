import type { World } from '@server/world/world';
import type { ChatEventInfo } from '@/chat/records';

/** The open connection of one of a user's devices. */
export interface Line {
  userId: number;
  send: (event: ChatEventInfo) => void;
  /** Ends it for good. */
  refuse: () => void;
}

/** Connections end with the process, so they are kept beside the stored world and not in it. */
const linesOf = new WeakMap<World, Set<Line>>();

/** The answered function forgets the line again. */
export function addLine(world: World, line: Line): () => void {
  const lines = linesOf.get(world) ?? new Set();
  linesOf.set(world, lines.add(line));
  return () => void lines.delete(line);
}

const linesTo = (world: World, userId: number) =>
  [...(linesOf.get(world) ?? [])].filter((line) => line.userId === userId);

export const isOnline = (world: World, userId: number): boolean => linesTo(world, userId).length > 0;

export function refuseLines(world: World, userId: number): void {
  for (const line of linesTo(world, userId)) line.refuse();
}

/** The event is made only for somebody who is there to hear it. */
export function tell(world: World, userId: number, makeEvent: () => ChatEventInfo): void {
  const lines = linesTo(world, userId);
  if (!lines.length) return;
  const event = makeEvent();
  for (const line of lines) line.send(event);
}
