/**
 * Reloads the whole application. Rejects in a browser without a connection, where a reload would only show an
 * error page.
 */
export type Restart = () => Promise<void>;
