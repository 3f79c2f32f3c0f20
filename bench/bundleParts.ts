interface Mappings {
  sources: string[];
  /** Lines apart by ";", in each the pieces of the bundle apart by ",". */
  mappings: string;
}

/** One for the whole bundle, or one a module. */
export type SourceMap = Mappings | { sections: { map: Mappings }[] };

const digits = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/';

/** The numbers of one piece: how far behind the one before it begins, then how its source differs. */
function numbersOf(piece: string): number[] {
  const numbers: number[] = [];
  let value = 0;
  let shift = 0;
  for (const character of piece) {
    const digit = digits.indexOf(character);
    value += (digit & 31) << shift;
    shift += 5;
    if (digit & 32) continue;
    numbers.push(value & 1 ? -(value >> 1) : value >> 1);
    value = 0;
    shift = 0;
  }
  return numbers;
}

/** The package of a source, or the app itself. */
const partOf = (source = '') =>
  source.match(/.*node_modules\/((?:@[^/]+\/)?[^/]+)/)?.[1] ?? 'the app itself';

/** The packages that fill a bundle, the largest first, each with its share from 0 to 1. */
export function partsOf(map: SourceMap): [part: string, share: number][] {
  const sizes = new Map<string, number>();
  const maps = 'sections' in map ? map.sections.map((section) => section.map) : [map];
  for (const { sources, mappings } of maps) {
    let source = 0;
    for (const line of mappings.split(';')) {
      let part: string | undefined;
      for (const piece of line.split(',')) {
        const [length = 0, sourceChange] = numbersOf(piece);
        if (part !== undefined) sizes.set(part, (sizes.get(part) ?? 0) + length);
        source += sourceChange ?? 0;
        part = sourceChange === undefined ? undefined : partOf(sources[source]);
      }
    }
  }
  const total = [...sizes.values()].reduce((sum, size) => sum + size, 0);
  return [...sizes]
    .map(([part, size]): [string, number] => [part, size / total])
    .sort(([, a], [, b]) => b - a);
}
