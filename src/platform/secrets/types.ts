/** Short texts that only this app on this device may read, such as tokens. */
export type Secrets = {
  read(name: string): Promise<string | null>;
  write(name: string, text: string): Promise<void>;
  remove(name: string): Promise<void>;
};
