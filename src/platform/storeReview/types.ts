export type StoreReview = {
  /** Shows the system's rating prompt or, where that is unavailable, opens the app's store page. */
  ask(app: { appStoreId: string; androidPackage: string }): Promise<void>;
};
