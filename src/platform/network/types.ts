export interface NetworkState {
  /** Kind of connection in the system's words: "none", "wifi", "cellular", ... */
  type: string;
  isConnected: boolean;
  /** null while the system has not found out yet. */
  isInternetReachable: boolean | null;
}

export interface Network {
  /** Reports the state as soon as it is known, then every change. */
  subscribe(listener: (state: NetworkState) => void): () => void;
  /** Asks the system to look again now. */
  refresh(): Promise<NetworkState>;
}
