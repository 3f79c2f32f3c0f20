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

  /** So many of the values, none twice, in any order. */
  function sample<Value>(values: Iterable<Value>, count: number): Value[] {
    const rest = [...values];
    const chosen: Value[] = [];
    while (chosen.length < count && rest.length > 0) {
      const index = whole(0, rest.length - 1);
      chosen.push(rest[index] as Value);
      // The last one fills the gap.
      const last = rest.pop() as Value;
      if (index < rest.length) rest[index] = last;
    }
    return chosen;
  }

  const shuffle = <Value>(values: Iterable<Value>) => sample(values, Number.POSITIVE_INFINITY);

  /** A moment after one and until another, more likely a late one. */
  const moment = (after: number, until: number) =>
    until - Math.floor((until - after) * fraction() ** 1.5);

  return { fraction, whole, chance, pick, shuffle, sample, moment };
}

/** A seed out of a text, so that the same name always looks the same. */
export function seedOf(text: string): number {
  let hash = 0x811c9dc5;
  for (const character of text) {
    hash = Math.imul(hash ^ (character.codePointAt(0) ?? 0), 0x01000193);
  }
  return hash >>> 0;
}
