export type Permissions = {
  /** Asks for Android runtime permissions by their full names; true when all are granted, and on every other system. */
  request(names: string[]): Promise<boolean>;
};
