/** A pseudo-random generator, seeded with a text. */
export function randomOf(text: string) {
  let state = 2166136261;
  // `Math.imul` keeps the low 32 bits of the product, which an ordinary multiplication would round
  // away. The same text gives the same sequence.
  for (const char of text) state = Math.imul(state ^ char.charCodeAt(0), 16777619);

  /** From 0 up to 1. */
  const next = () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    // `>>> 0` makes the number unsigned; without it about half of the results would be negative.
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
  const between = (least: number, most: number) => least + next() * (most - least);
  return {
    between,
    chance: (share: number) => next() < share,
    pick: <const Items extends readonly [unknown, ...unknown[]]>(items: Items): Items[number] =>
      items[Math.floor(next() * items.length)] ?? items[0],
  };
}

export type Random = ReturnType<typeof randomOf>;
