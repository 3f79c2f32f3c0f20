interface Mappings {
  sources: string[];
  /** The source map's encoded segments: ";" separates lines, and "," the segments of a line. */
  mappings: string;
}

/** A single map for the whole bundle, or an index map with one section per module. */
export type SourceMap = Mappings | { sections: { map: Mappings }[] };

const digits = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/';

/** Decodes a Base64 VLQ segment: first the column delta, then the source index delta. */
function decodeSegment(piece: string): number[] {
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

/** The npm package that a source path belongs to, or "the app itself". */
const partOf = (source = '') =>
  source.match(/.*node_modules\/((?:@[^/]+\/)?[^/]+)/)?.[1] ?? 'the app itself';

/** The packages in a bundle, largest first, each with its share of the size from 0 to 1. */
export function partsOf(map: SourceMap): [part: string, share: number][] {
  const sizes = new Map<string, number>();
  const maps = 'sections' in map ? map.sections.map((section) => section.map) : [map];
  for (const { sources, mappings } of maps) {
    let source = 0;
    for (const line of mappings.split(';')) {
      let part: string | undefined;
      for (const piece of line.split(',')) {
        const [length = 0, sourceChange] = decodeSegment(piece);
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
