export type Random = ReturnType<typeof makeRandom>;

/** A seeded random generator: the same seed gives the same sequence in every run. */
export function makeRandom(seed: number) {
  let state = seed >>> 0;

  function fraction() {
    state = (state + 0x6d2b79f5) >>> 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  }

  /** An integer from `low` to `high`, inclusive. */
  const whole = (low: number, high: number) => low + Math.floor(fraction() * (high - low + 1));
  const chance = (probability: number) => fraction() < probability;

  function pick<Value>(values: readonly Value[]): Value {
    return values[whole(0, values.length - 1)] as Value;
  }

  /** Up to `count` of the values, without repeats, in random order. */
  function sample<Value>(values: Iterable<Value>, count: number): Value[] {
    const rest = [...values];
    const chosen: Value[] = [];
    while (chosen.length < count && rest.length > 0) {
      const index = whole(0, rest.length - 1);
      chosen.push(rest[index] as Value);
      // Moves the last value into the gap, which is cheaper than a splice.
      const last = rest.pop() as Value;
      if (index < rest.length) rest[index] = last;
    }
    return chosen;
  }

  const shuffle = <Value>(values: Iterable<Value>) => sample(values, Number.POSITIVE_INFINITY);

  /** A time between `after` and `until`, biased towards `until`. */
  const moment = (after: number, until: number) =>
    until - Math.floor((until - after) * fraction() ** 1.5);

  return { fraction, whole, chance, pick, shuffle, sample, moment };
}

/** Hashes a string to a seed, so that the same name always gives the same result. */
export function seedOf(text: string): number {
  let hash = 0x811c9dc5;
  for (const character of text) {
    hash = Math.imul(hash ^ (character.codePointAt(0) ?? 0), 0x01000193);
  }
  return hash >>> 0;
}
