export interface IncomingLinks {
  /** Scheme and host of the page that the application runs in; undefined on phones. */
  pageOrigin: string | undefined;
  /** The link that started the application. */
  getInitialLink(): Promise<string | null | undefined>;
  /**
   * Called before the application reloads after an error. Otherwise the system would return the same link
   * again, and with it the screen that has failed.
   */
  clearInitialLink(): Promise<void>;
  /**
   * Calls `listener` for each link that arrives while the application runs. Returns a function that removes
   * the listener.
   */
  onLink(listener: (link: string) => void): () => void;
}
