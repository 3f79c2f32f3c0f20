export type NetworkState = {
  /** "none" while offline; every other type counts as online. */
  type: string;
  /** null while the device can't tell. */
  isConnected: boolean | null;
};

export type Network = {
  current(): Promise<NetworkState>;
  /** Reports each change, until the returned function is called. */
  watch(listener: (state: NetworkState) => void): () => void;
};
