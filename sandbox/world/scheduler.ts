import type { Clock } from './clock.ts';

interface Appointment {
  at: number;
  run: () => void;
}

/** Runs functions at set times of the sandbox's clock, for example to complete a payment after a minute. */
export class Scheduler {
  #appointments: Appointment[] = [];
  readonly #clock: Clock;

  constructor(clock: Clock) {
    this.#clock = clock;
  }

  /** Schedules a function to run once, after a delay in milliseconds by the sandbox's clock. */
  after(delay: number, run: () => void): void {
    this.#appointments.push({ at: this.#clock.now() + delay, run });
  }

  /** Runs everything that is due by now, in the order of the due times. */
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
