/**
 * All of the server's data, as it is saved in the data file. Each field is declared by the module that owns it:
 *
 *   declare module '@server/world/world' {
 *     interface World { events: StoredEvent[] }
 *   }
 *
 * and gets its initial value from a `Seed` that is listed in `seeds.ts`.
 */
export interface World {
  lastId: number;
}

/**
 * Makes the initial value of some fields of the world. It may read the fields of the seeds listed before it in
 * `seeds.ts`.
 */
export type Seed = { [Name in keyof World]?: (world: World) => World[Name] };

/** Ids below this one belong to the sample data, so that tests and links can rely on them. */
const FIRST_FREE_ID = 10_000;

export const newId = (world: World) => ++world.lastId;

/** Seeds every field that a stored world lacks; for a new world, that is all of them. */
export function seedWorld(stored: Partial<World>, seeds: Seed[]): World {
  // The cast holds once the loop has run.
  const world = stored as World;
  world.lastId ??= FIRST_FREE_ID;
  const fill = <Name extends keyof World>(name: Name, make: ((world: World) => World[Name]) | undefined) => {
    if (make) world[name] ??= make(world);
  };
  for (const seed of seeds) for (const name of Object.keys(seed) as (keyof World)[]) fill(name, seed[name]);
  return world;
}
