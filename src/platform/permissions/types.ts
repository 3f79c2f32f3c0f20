export type Permissions = {
  /**
   * Requests Android runtime permissions by their full names. True if all are granted, and always
   * on other platforms.
   */
  request(names: string[]): Promise<boolean>;
};
