export interface Duration {
  days?: number;
  hours?: number;
  minutes?: number;
  seconds?: number;
}

/** The world's time: it runs with the machine's, ahead or behind by what the control moved it. */
export class Clock {
  #ahead = 0;
  #stopped?: number;
  readonly #birth = Date.now();

  now(): number {
    return (this.#stopped ?? Date.now()) + this.#ahead;
  }

  /** From now on time passes only when the control moves it. */
  stop(): void {
    this.#stopped ??= Date.now();
  }

  /** Milliseconds from the world's first moment to another, below 0 for what lies before it. */
  age(moment = this.now()): number {
    return moment - this.#birth;
  }

  /** ISO text of now, or of a moment so many milliseconds from now. */
  iso(later = 0): string {
    return new Date(this.now() + later).toISOString();
  }

  /** ISO text of a moment for devices, which tell its age by their own clocks: nobody moves those. */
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
