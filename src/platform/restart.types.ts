export interface Restart {
  /**
   * Whether the site has another release by now: the scripts that this page names are gone, and only a restart finds the
   * new ones.
   */
  hasOldScripts(): Promise<boolean>;
  /** Reloads the whole application. Rejects when that would lead out of it. */
  restart(): Promise<void>;
}
