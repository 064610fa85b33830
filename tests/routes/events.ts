import type { RunningApp } from './route-case';

/** The id of a group's last sample event, which is still to come. */
export const lastEventOf = ({ world }: RunningApp, group: number) =>
  world.events.findLast(({ groupId }) => groupId === group)?.id ?? 0;
