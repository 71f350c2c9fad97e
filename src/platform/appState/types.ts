export type AppStateName = 'active' | 'background' | 'inactive';

export interface AppState {
  readonly current: AppStateName;
  /** Reports each change, never the state at the time of the call. */
  subscribe(listener: (state: AppStateName) => void): () => void;
}
