/** Newer scripts of the application, which need no new version in the stores. */
export interface Updates {
  /**
   * Fetches the newest script. True when one waits for the restart, false when this one is the newest; rejects for a
   * script whose signature doesn't fit. `onProgress` hears the part that has arrived, from 0 to 1.
   */
  synchronise(onProgress: (part: number) => void): Promise<boolean>;
  restart(): Promise<void>;
}
