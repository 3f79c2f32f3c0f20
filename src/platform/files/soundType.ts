/** Kinds of sound files by their first bytes, each with the extensions that an iPhone takes it for. */
const types: { start: RegExp; extensions: string[] }[] = [
  { start: /^(?:ID3|\xff[\xe2-\xe7\xf2-\xf7\xfa-\xff])/, extensions: ['mp3'] },
  { start: /^\xff[\xf0\xf1\xf8\xf9]/, extensions: ['aac'] },
  { start: /^.{4}ftyp/s, extensions: ['m4a', 'm4b', 'mp4'] },
  { start: /^RIFF.{4}WAVE/s, extensions: ['wav'] },
];

/**
 * The extension that a sound file should have instead of its own. Undefined if that is right, or if
 * the file is of another kind.
 */
export function betterExtension(name: string, firstBytes: Uint8Array): string | undefined {
  const start = String.fromCharCode(...firstBytes.subarray(0, 12));
  const type = types.find((type) => type.start.test(start));
  const own = name.split('.').at(-1)?.toLowerCase() ?? '';
  return type?.extensions.includes(own) ? undefined : type?.extensions[0];
}
