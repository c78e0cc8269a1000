interface ErrorDetails {
  /** Id of the account, "0" for nobody. */
  userId?: string;
  attributes?: Record<string, string | undefined>;
}

/** Tells the developers what went wrong on somebody's device. Secrets are left out of the reports. */
export interface ErrorMonitoring {
  /** `tag` says where the error turned up. */
  report(error: unknown, tag: string, details?: ErrorDetails): void;
  /** Takes the errors that nobody has caught. They go no further: the application keeps running. */
  catchUncaught(handler: (error: unknown) => void): void;
}
