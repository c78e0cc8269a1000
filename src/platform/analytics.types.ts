export type EventParams = Record<string, unknown>;

/** The product analytics. */
export interface AnalyticsClient {
  /** What the user did. */
  track(name: string, params?: EventParams): Promise<void>;
  /** What the user sees. */
  screen(name: string, params?: EventParams): Promise<void>;
  /** Ties the events that follow to this user. */
  identify(userId: string, traits?: EventParams): Promise<void>;
  /** What follows is about somebody else. */
  forget(): Promise<void>;
}

/** Nothing while the service is off. */
export type OpenAnalytics = () => Promise<AnalyticsClient | undefined>;
