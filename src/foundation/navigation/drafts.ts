interface Route {
  key: string;
  name: string;
  params?: object;
}

interface Holder {
  route: Route;
  /** Whether the screen holds something now that its user would miss. */
  isHeld: () => boolean;
}

/** The screens that may hold a draft. `useDraft` keeps this list. */
const holders = new Set<Holder>();

export function addHolder(holder: Holder): () => void {
  holders.add(holder);
  return () => void holders.delete(holder);
}

/** How many pieces of work, such as a send, are closing each screen by its route's key. */
const closing = new Map<string, number>();

/** While `work` runs, these screens close without a question: the flow that carries it out closes them when it is done. */
export async function closingFreely<Result>(
  keys: (string | undefined)[],
  work: () => Promise<Result>,
): Promise<Result> {
  const count = (by: number) => {
    for (const key of keys) if (key) closing.set(key, (closing.get(key) ?? 0) + by);
  };
  count(1);
  try {
    return await work();
  } finally {
    count(-1);
  }
}

const isHolding = ({ route, isHeld }: Holder) => !closing.get(route.key) && isHeld();

export const holdsDraft = (key: string): boolean =>
  [...holders].some((holder) => holder.route.key === key && isHolding(holder));

/** A record means the same as another with its id. */
const meaningOf = (param: unknown) => (Object(param) as { id?: unknown }).id ?? param;

/** Whether an open screen of this route holds a draft that belongs to other parameters. */
export const isDraftOfOther = (name: string, params: object = {}): boolean =>
  [...holders].some(
    (holder) =>
      holder.route.name === name &&
      isHolding(holder) &&
      Object.entries(params).some(
        ([param, value]) =>
          value !== undefined &&
          meaningOf(value) !== meaningOf((holder.route.params as Record<string, unknown>)?.[param]),
      ),
  );

let isTrying = false;
let wasStopped = false;
/** What was to follow in one go on a step that a draft has stopped: it waits for the answer too. */
let waiting: (() => void)[] | undefined;

/** Tries a step. Where a draft stops it, nothing happens: no question comes. */
export function isStoppedByDraft(step: () => void): boolean {
  isTrying = true;
  wasStopped = false;
  try {
    step();
  } finally {
    isTrying = false;
  }
  return wasStopped;
}

/** Runs a step now or, if a draft has just stopped the one before, once the user has agreed to discard that. */
export function inTurn(step: () => void): void {
  if (waiting) waiting.push(step);
  else step();
}

/** For a step that would close a screen with a draft: `ask` puts the question, and `leave` repeats the step. */
export function stopStep(leave: () => void, ask: (discard: () => void) => void): void {
  wasStopped = true;
  if (isTrying || waiting) return;
  const steps = [leave];
  waiting = steps;
  queueMicrotask(() => {
    waiting = undefined;
  });
  ask(() => {
    for (const step of steps) inTurn(step);
  });
}
