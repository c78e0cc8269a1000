export interface Restart {
  /**
   * Whether the site has a newer release than this page. The scripts of this page are gone from the server
   * then, and only a restart loads the new ones.
   */
  hasOldScripts(): Promise<boolean>;
  /**
   * Reloads the whole application. Rejects in a browser without a connection, where a reload would only show
   * an error page.
   */
  restart(): Promise<void>;
}
