export interface Duration {
  days?: number;
  hours?: number;
  minutes?: number;
  seconds?: number;
}

/** The sandbox's clock: the machine's clock, shifted by `advance`. */
export class Clock {
  #ahead = 0;
  #stopped?: number;
  readonly #birth = Date.now();

  now(): number {
    return (this.#stopped ?? Date.now()) + this.#ahead;
  }

  /** Stops the clock. From then on, only `advance` changes the time. */
  stop(): void {
    this.#stopped ??= Date.now();
  }

  /** Returns the milliseconds from the creation of the world to a moment, negative for earlier moments. */
  age(moment = this.now()): number {
    return moment - this.#birth;
  }

  /** Returns the current time as ISO text, or the time `later` milliseconds from now. */
  iso(later = 0): string {
    return new Date(this.now() + later).toISOString();
  }

  /**
   * Returns a moment as ISO text by the machine's clock. Devices compare it with their own clocks, which
   * `advance` doesn't change.
   */
  deviceIso(moment: number): string {
    return new Date(moment - this.#ahead).toISOString();
  }

  advance(duration: Duration): void {
    this.#ahead += milliseconds(duration);
  }
}

export function milliseconds({ days = 0, hours = 0, minutes = 0, seconds = 0 }: Duration): number {
  return (((days * 24 + hours) * 60 + minutes) * 60 + seconds) * 1000;
}
