/**
 * Strings persisted on the device, by folder and name (letters, digits, - and _). Writes are
 * atomic: even if the app is killed, the next read returns the old or the new value.
 */
export type Storage = {
  read(folder: string, name: string): Promise<string | null>;
  write(folder: string, name: string, text: string): Promise<void>;
  remove(folder: string, name: string): Promise<void>;
};
