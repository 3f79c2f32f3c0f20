import { makeRandom } from '../world/random.ts';

const samplesPerSecond = 8000;
const bytesPerSample = 2;
const headerLength = 44;

const scale = [0, 2, 4, 7, 9, 12, 14, 16];
const lowestTone = 196;
const notesInLoop = 16;
const samplesPerNote = samplesPerSecond / 2;
const loudest = 6000;

/** The size of an episode's WAV file, in bytes. */
export const audioSize = (seconds: number) =>
  headerLength + seconds * samplesPerSecond * bytesPerSample;

/**
 * Yields the bytes `start` to `end`, inclusive, of an episode's WAV: a looped eight-second tune.
 */
export function* audioBytes(episode: { id: number; seconds: number }, start: number, end: number) {
  if (start < headerLength) yield header(episode.seconds).subarray(start, end + 1);
  const tune = makeTune(episode.id);
  let position = Math.max(start, headerLength) - headerLength;
  const stop = end + 1 - headerLength;
  while (position < stop) {
    const from = position % tune.length;
    const bytes = tune.subarray(from, from + stop - position);
    yield bytes;
    position += bytes.length;
  }
}

function header(seconds: number): Buffer {
  const dataLength = audioSize(seconds) - headerLength;
  const bytes = Buffer.alloc(headerLength);
  bytes.write('RIFF', 0);
  bytes.writeUInt32LE(dataLength + headerLength - 8, 4);
  bytes.write('WAVEfmt ', 8);
  bytes.writeUInt32LE(16, 16);
  bytes.writeUInt16LE(1, 20);
  bytes.writeUInt16LE(1, 22);
  bytes.writeUInt32LE(samplesPerSecond, 24);
  bytes.writeUInt32LE(samplesPerSecond * bytesPerSample, 28);
  bytes.writeUInt16LE(bytesPerSample, 32);
  bytes.writeUInt16LE(bytesPerSample * 8, 34);
  bytes.write('data', 36);
  bytes.writeUInt32LE(dataLength, 40);
  return bytes;
}

/** Soft plucked notes from a pentatonic scale, so that any sequence sounds good. */
function makeTune(seed: number): Buffer {
  const random = makeRandom(seed);
  const key = lowestTone * 2 ** (random.whole(0, 11) / 12);
  const bytes = Buffer.alloc(notesInLoop * samplesPerNote * bytesPerSample);
  for (let note = 0; note < notesInLoop; note++) {
    const tone = key * 2 ** (random.pick(scale) / 12);
    for (let sample = 0; sample < samplesPerNote; sample++) {
      const turn = (2 * Math.PI * tone * sample) / samplesPerSecond;
      const passed = sample / samplesPerNote;
      const swell = Math.min(passed * 40, 1) * (1 - passed) ** 2;
      const value = loudest * swell * (Math.sin(turn) + 0.3 * Math.sin(2 * turn));
      bytes.writeInt16LE(Math.round(value), (note * samplesPerNote + sample) * bytesPerSample);
    }
  }
  return bytes;
}
