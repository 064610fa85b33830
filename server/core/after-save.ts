import type { World } from '@server/world/world';

/** What tells others of changes that are not saved yet. */
const waiting = new WeakMap<World, (() => void)[]>();

/** For whatever leaves the server because of a change: nobody must hear of one that is then undone. */
export function afterSave(world: World, tell: () => void): void {
  waiting.set(world, [...(waiting.get(world) ?? []), tell]);
}

/** To be called once the world is saved, or where there is nothing to save. */
export function tellOthers(world: World): void {
  const all = waiting.get(world) ?? [];
  waiting.delete(world);
  for (const tell of all) tell();
}

/** To be called when the world's unsaved changes are undone. */
export const tellNobody = (world: World) => void waiting.delete(world);
