export interface ErrorMonitoring {
  /** Does nothing without the project's address. */
  start(dsn: string): void;
  report(error: unknown, tag: string): void;
}
