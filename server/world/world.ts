/**
 * Everything that the server remembers, as it lies in the data file. Each part is declared by the module that owns it:
 *
 *   declare module '@server/world/world' {
 *     interface World { events: StoredEvent[] }
 *   }
 *
 * and gets its first content from the `parts` that the same module offers.
 */
export interface World {
  lastId: number;
}

/** The first content of parts of the world; it may lean on the parts of features that are listed earlier. */
export type Parts = { [Name in keyof World]?: (world: World) => World[Name] };

/** Numbers below this one name things of the first day, so that tests and links can rely on them. */
const FIRST_FREE_ID = 10_000;

export const newId = (world: World) => ++world.lastId;

/** Fills in what a stored world does not hold yet, and a new one altogether. */
export function completeWorld(stored: Partial<World>, parts: Parts[]): World {
  // Complete once the loop is through; the parts are made in order, and each may read only what stands before it.
  const world = stored as World;
  world.lastId ??= FIRST_FREE_ID;
  const fill = <Name extends keyof World>(name: Name, make: ((world: World) => World[Name]) | undefined) => {
    if (make) world[name] ??= make(world);
  };
  for (const part of parts) for (const name of Object.keys(part) as (keyof World)[]) fill(name, part[name]);
  return world;
}
