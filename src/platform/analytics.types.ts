export type EventParams = Record<string, unknown>;

/** The product analytics. */
export interface AnalyticsClient {
  /** Records what the user did. */
  track(name: string, params?: EventParams): Promise<void>;
  /** Records which screen the user sees. */
  screen(name: string, params?: EventParams): Promise<void>;
  /** Ties the events that follow to this user. */
  identify(userId: string, traits?: EventParams): Promise<void>;
  /** Ends the tie to the user: later events are about somebody else. */
  forget(): Promise<void>;
}

/** Resolves with undefined if the service is off. */
export type OpenAnalytics = () => Promise<AnalyticsClient | undefined>;
