/** The service behind the remote configuration: values by key, the same until the next activation. */
export interface RemoteValues {
  /** Fetches the newest values, then reads them all at once in place of the old ones. */
  fetchAndActivate(): Promise<unknown>;
  /** Empty for a key without a value. */
  getText(key: string): string;
  getBoolean(key: string): boolean;
}

/** Nothing while the service is off. */
export type OpenRemoteValues = () => Promise<RemoteValues | undefined>;
