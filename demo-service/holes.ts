import { isRecord } from './answers/call.ts';
import { makeRandom, type Random, seedOf } from './world/random.ts';

/** Fields that are never corrupted: a client needs them to route a frame and to sign in. */
const protocol = ['message_id', 'request_id', 'access_token', 'refresh_token'];

const ofEachKind = ['ok', 7, true, [], {}];
const emptyBodies = [{}, [], 'ok'];

const kindOf = (value: unknown) => (Array.isArray(value) ? 'list' : typeof value);

/** The ways to corrupt a field. Returning undefined omits it. */
const spoilers: ((value: unknown, random: Random) => unknown)[] = [
  () => null,
  () => undefined,
  (value, { pick }) => pick(ofEachKind.filter((other) => kindOf(other) !== kindOf(value))),
  (value) => (typeof value === 'number' ? String(value) : null),
];

function withHoles(value: unknown, random: Random, oneIn: number): unknown {
  const isHit = () => random.chance(1 / oneIn);
  if (Array.isArray(value)) {
    return value.map((row) => (isHit() ? null : withHoles(row, random, oneIn)));
  }
  // Half of all decimals become strings, since a real service with this quirk has it throughout.
  const isDecimal = typeof value === 'number' && !Number.isInteger(value);
  if (isDecimal && random.chance(0.5)) return value.toFixed(2);
  if (!isRecord(value)) return value;
  return Object.fromEntries(
    Object.entries(value).map(([name, field]) => {
      if (protocol.includes(name)) return [name, field];
      const spoil = isHit() && random.pick(spoilers);
      return [name, spoil ? spoil(field, random) : withHoles(field, random, oneIn)];
    }),
  );
}

/** Replaces a whole response with an empty one, keeping only the protocol's fields. */
function emptied(answer: unknown, random: Random): unknown {
  const fields = isRecord(answer) ? Object.entries(answer) : [];
  const kept = fields.filter(([name]) => protocol.includes(name));
  return kept.length > 0 ? Object.fromEntries(kept) : random.pick(emptyBodies);
}

/** Serialises a response. `name` is its path or command. */
export type Writer = (answer: unknown, name: string) => string;

export const writeWhole: Writer = (answer) => JSON.stringify(answer);

/**
 * A `Writer` that adds "holes": null, missing and mistyped fields. They depend only on the seed,
 * the name and how many responses that name has had, so the order of other requests doesn't change
 * them.
 */
export function writeWithHoles(seed: number, oneIn: number, spared: unknown[] = []): Writer {
  const answered = new Map<string, number>();
  return (answer, name) => {
    if (spared.includes(name)) return writeWhole(answer, name);
    const turn = answered.get(name) ?? 0;
    answered.set(name, turn + 1);
    const random = makeRandom(seedOf(`${seed} ${name} ${turn}`));
    return JSON.stringify(
      random.chance(1 / oneIn) ? emptied(answer, random) : withHoles(answer, random, oneIn),
    );
  };
}
