export type Random = ReturnType<typeof makeRandom>;

/** Random choices that are the same in every run with the same seed. */
export function makeRandom(seed: number) {
  let state = seed >>> 0;

  function fraction() {
    state = (state + 0x6d2b79f5) >>> 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  }

  /** A whole number from low to high, both included. */
  const whole = (low: number, high: number) => low + Math.floor(fraction() * (high - low + 1));
  const chance = (probability: number) => fraction() < probability;

  function pick<Value>(values: readonly Value[]): Value {
    return values[whole(0, values.length - 1)] as Value;
  }

  function shuffle<Value>(values: Iterable<Value>): Value[] {
    const order = [...values].map((value) => ({ value, rank: fraction() }));
    return order.sort((a, b) => a.rank - b.rank).map(({ value }) => value);
  }

  const sample = <Value>(values: Iterable<Value>, count: number) => shuffle(values).slice(0, count);

  return { fraction, whole, chance, pick, shuffle, sample };
}

/** A seed out of a text, so that the same name always looks the same. */
export function seedOf(text: string): number {
  let hash = 0x811c9dc5;
  for (const character of text) {
    hash = Math.imul(hash ^ (character.codePointAt(0) ?? 0), 0x01000193);
  }
  return hash >>> 0;
}
