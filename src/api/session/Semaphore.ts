export interface Permit {
  release(): void;
}

/** Lets `maxConcurrency` callers through at once; the others follow in the order of their arrival. */
export class Semaphore {
  currentConcurrency = 0;
  readonly waiting: (() => void)[] = [];

  constructor(readonly maxConcurrency: number) {}

  async acquire(): Promise<Permit> {
    if (this.currentConcurrency < this.maxConcurrency) this.currentConcurrency += 1;
    else await new Promise<void>((resume) => this.waiting.push(resume));
    return { release: () => this.release() };
  }

  /** The permit passes straight to the next in line, so that nobody who arrives now can take it. */
  release(): void {
    const next = this.waiting.shift();
    if (next) next();
    else this.currentConcurrency -= 1;
  }
}
