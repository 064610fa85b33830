import type { World } from '@server/world/world';

/** Kept for each world: a test that has moved the clock must not date the messages of the next one. */
const latestTimes = new WeakMap<World, number>();

/** The current time, strictly increasing: messages are ordered, and counted as read, by it. */
export function chatTime(world: World): string {
  const time = Math.max(Date.now(), (latestTimes.get(world) ?? 0) + 1);
  latestTimes.set(world, time);
  return new Date(time).toISOString();
}

/** A date as the service sends it: with up to nine decimals, but without zeros at the end. So it doesn't sort as a text. */
export function serviceDate(date: string): string {
  const [second, milliseconds = '000'] = date.replace('Z', '').split('.');
  const nanoseconds = String(Number(milliseconds) ** 3 % 1_000_000).padStart(6, '0');
  return `${second}.${milliseconds}${nanoseconds}Z`.replace(/\.?0+Z$/, 'Z');
}
