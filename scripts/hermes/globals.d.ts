// Globals that exist on the phones but are missing from React Native's types. Add only what you
// have found in the sources of Hermes, React Native or Expo, or in use by a package that runs on
// the phones.

/** Installed by React Native. */
declare function queueMicrotask(callback: () => void): void;
declare const performance: { now(): number };

/** Built into Hermes. */
declare function atob(text: string): string;
declare function btoa(bytes: string): string;
declare class TextEncoder {
  encode(text?: string): Uint8Array;
}
declare class TextDecoder {
  decode(bytes?: ArrayBuffer | ArrayBufferView): string;
}

/** Built into Hermes; React Navigation relies on both. */
interface ReadonlyArray<T> {
  findLast(matches: (item: T, index: number) => unknown): T | undefined;
  findLastIndex(matches: (item: T, index: number) => unknown): number;
}
interface Array<T> extends Pick<ReadonlyArray<T>, 'findLast' | 'findLastIndex'> {}

/** Expo adds the file name to React Native's `append`. */
interface FormData {
  append(name: string, file: Blob, fileName: string): void;
}
