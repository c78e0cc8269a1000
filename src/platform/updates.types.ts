/** Updates over the air: newer scripts of the application, which need no new version in the stores. */
export interface Updates {
  /**
   * Downloads the newest script. Resolves with true if a new one is ready for the restart, and with false if
   * the current one is the newest. Rejects if the signature is invalid. `onProgress` receives the downloaded
   * part, from 0 to 1.
   */
  synchronise(onProgress: (part: number) => void): Promise<boolean>;
  restart(): Promise<void>;
}
