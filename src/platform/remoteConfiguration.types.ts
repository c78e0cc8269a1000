/** The service behind the remote configuration. Its values change only when newer ones are activated. */
export interface RemoteValues {
  /** Fetches the newest values and replaces all old ones at once. */
  fetchAndActivate(): Promise<unknown>;
  /** Empty for a key without a value. */
  getText(key: string): string;
  getBoolean(key: string): boolean;
}

/** Resolves with undefined if the service is off. */
export type OpenRemoteValues = () => Promise<RemoteValues | undefined>;
