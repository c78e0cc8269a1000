export interface IncomingLinks {
  /** Scheme and host of the page that the application runs in; on the phones there is none. */
  pageAddress: string | undefined;
  /** The link that started the application. */
  initialLink(): Promise<string | null | undefined>;
  /** Before the script is loaded anew: the system would hand it the same link, and the screen that has failed. */
  forgetInitialLink(): Promise<void>;
  /** Links that arrive while it runs, until the answered function is called. */
  onLink(listener: (link: string) => void): () => void;
}
