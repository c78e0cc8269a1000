export interface Duration {
  days?: number;
  hours?: number;
  minutes?: number;
  seconds?: number;
}

/** The sandbox's clock: the machine's clock, shifted by `advance`, until `stop` halts it. */
export class Clock {
  /** Milliseconds by which `advance` has moved the time on. */
  #offset = 0;
  /** The time of the machine's clock when this one was stopped. */
  #stoppedAt?: number;
  readonly #createdAt = Date.now();

  now(): number {
    return (this.#stoppedAt ?? Date.now()) + this.#offset;
  }

  /** Stops the clock. From then on, only `advance` changes the time. */
  stop(): void {
    this.#stoppedAt ??= Date.now();
  }

  /** Returns the milliseconds from the creation of the world to a moment, negative for earlier moments. */
  age(moment = this.now()): number {
    return moment - this.#createdAt;
  }

  /** Returns the current time as ISO text, or the time after a delay in milliseconds. */
  iso(delay = 0): string {
    return new Date(this.now() + delay).toISOString();
  }

  /**
   * Returns a moment as ISO text by the machine's clock. Devices compare it with their own clocks, which
   * `advance` doesn't change.
   */
  deviceIso(moment: number): string {
    return new Date(moment - this.#offset).toISOString();
  }

  advance(duration: Duration): void {
    this.#offset += milliseconds(duration);
  }
}

export function milliseconds({ days = 0, hours = 0, minutes = 0, seconds = 0 }: Duration): number {
  return (((days * 24 + hours) * 60 + minutes) * 60 + seconds) * 1000;
}
