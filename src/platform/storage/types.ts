/**
 * Texts kept on the device, by folder and name (letters, digits, - and _).
 * A text is written whole or not at all: however the app ends, the next read gives the old or the new text.
 */
export type Storage = {
  read(folder: string, name: string): Promise<string | null>;
  write(folder: string, name: string, text: string): Promise<void>;
  remove(folder: string, name: string): Promise<void>;
};
