export type StoreReview = {
  /** Asks for a rating in the system's own prompt, or opens the app's store page where there is none. */
  ask(app: { appStoreId: string; androidPackage: string }): Promise<void>;
};
