export type NetworkState = {
  /** "none" while offline; every other type counts as online. */
  type: string;
  /** Null while the state is unknown. */
  isConnected: boolean | null;
};

export type Network = {
  current(): Promise<NetworkState>;
  /** Subscribes to changes. Returns the unsubscribe function. */
  watch(listener: (state: NetworkState) => void): () => void;
};
