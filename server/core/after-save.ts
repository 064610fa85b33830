import type { World } from '@server/world/world';

interface Outbox {
  /** How many changes are under way. */
  changes: number;
  waiting: (() => void)[];
}

const outboxes = new WeakMap<World, Outbox>();

function outboxOf(world: World): Outbox {
  const outbox = outboxes.get(world) ?? { changes: 0, waiting: [] };
  outboxes.set(world, outbox);
  return outbox;
}

/**
 * For whatever tells others of a change, such as a chat event or a mail: it waits until the change is saved, so that nobody
 * hears of one that is undone.
 */
export function afterSave(world: World, tell: () => void): void {
  const { changes, waiting } = outboxOf(world);
  if (changes) waiting.push(tell);
  else tell();
}

/** Runs a change, with its save, and then tells others of it. */
export async function tellingAfter(world: World, change: () => unknown): Promise<unknown> {
  const outbox = outboxOf(world);
  outbox.changes++;
  try {
    return await change();
  } finally {
    outbox.changes--;
    for (const tell of outbox.waiting.splice(0)) tell();
  }
}

/** To be called when the unsaved changes are undone. */
export function tellNobody(world: World): void {
  outboxOf(world).waiting = [];
}
