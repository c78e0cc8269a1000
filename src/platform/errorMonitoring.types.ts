interface ErrorDetails {
  /** Id of the account; "0" if nobody is logged in. */
  userId?: string;
  attributes?: Record<string, string | null | undefined>;
}

/** Reports errors on customers' devices to the developers. Secrets are removed from the reports. */
export interface ErrorMonitoring {
  /** `tag` says where the error turned up. */
  report(error: unknown, tag: string, details?: ErrorDetails): void;
  /** Passes uncaught errors to `handler` instead of letting them end the application. */
  onUncaughtError(handler: (error: unknown) => void): void;
}
