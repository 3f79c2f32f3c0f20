/** Secure storage for short strings, such as tokens, that only this app on this device may read. */
export type Secrets = {
  read(name: string): Promise<string | null>;
  write(name: string, text: string): Promise<void>;
  remove(name: string): Promise<void>;
};
