import type { Clock } from './clock.ts';

interface Appointment {
  at: number;
  run: () => void;
}

/** What the world does by itself as time goes by: payments arrive, transfers end. */
export class Agenda {
  #appointments: Appointment[] = [];
  readonly #clock: Clock;

  constructor(clock: Clock) {
    this.#clock = clock;
  }

  /** Runs once so many milliseconds of the world's time have passed. */
  after(delay: number, run: () => void): void {
    this.#appointments.push({ at: this.#clock.now() + delay, run });
  }

  /** Catches up with the clock, in the order in which things fell due. */
  catchUp(): void {
    for (;;) {
      const [next] = this.#appointments
        .filter(({ at }) => at <= this.#clock.now())
        .sort((one, other) => one.at - other.at);
      if (!next) return;
      this.#appointments = this.#appointments.filter((appointment) => appointment !== next);
      next.run();
    }
  }
}
