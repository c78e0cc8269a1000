import type { Clock } from './clock.ts';

interface Task {
  dueAt: number;
  run: () => void;
}

/** Runs functions at set times of the sandbox's clock, for example to complete a payment after a minute. */
export class Scheduler {
  #tasks: Task[] = [];
  readonly #clock: Clock;

  constructor(clock: Clock) {
    this.#clock = clock;
  }

  /** Schedules a function to run once, after a delay in milliseconds by the sandbox's clock. */
  after(delay: number, run: () => void): void {
    this.#tasks.push({ dueAt: this.#clock.now() + delay, run });
  }

  /** Runs everything that is due by now, in the order of the due times. */
  catchUp(): void {
    // A task can schedule others that are due at once, so the next one is looked up each time.
    for (;;) {
      const [nextTask] = this.#tasks
        .filter(({ dueAt }) => dueAt <= this.#clock.now())
        .sort((a, b) => a.dueAt - b.dueAt);
      if (!nextTask) return;
      this.#tasks = this.#tasks.filter((task) => task !== nextTask);
      nextTask.run();
    }
  }
}
