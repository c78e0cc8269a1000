export type EventParams = Record<string, unknown>;

/** The product analytics. */
export interface AnalyticsClient {
  /** Records what the user did. */
  track(name: string, params?: EventParams): Promise<void>;
  /** Records which screen the user sees. */
  screen(name: string, params?: EventParams): Promise<void>;
  /** Assigns all later events to this user. */
  identify(userId: string, traits?: EventParams): Promise<void>;
  /** Stops assigning events to the user, because the next user of this device may be somebody else. */
  forget(): Promise<void>;
}

/** Resolves with undefined if the service is off. */
export type OpenAnalytics = () => Promise<AnalyticsClient | undefined>;
