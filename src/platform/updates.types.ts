/**
 * Updates over the air: newer JavaScript bundles of the application, which need no new version in the stores.
 */
export interface Updates {
  /**
   * Downloads the newest bundle. Resolves with true if a restart would use another bundle: a newer one, or the
   * one of the installed build if all updates were withdrawn. Rejects if the signature is invalid.
   * `onProgress` receives the downloaded part, from 0 to 1.
   */
  synchronise(onProgress: (progress: number) => void): Promise<boolean>;
  restart(): Promise<void>;
}
