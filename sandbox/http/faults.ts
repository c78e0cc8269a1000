import type { HttpHeaders } from './refusal.ts';

export interface Fault {
  /** Any method when absent. */
  method?: string;
  /**
   * Path or whole address, the query left out; the host's prefix may be missing and `*` stands for anything.
   */
  path: string;
  /** How many requests it meets: one when absent, `always` until cleared. */
  times?: number | 'always';
  /** The service does its work first; only its answer is changed, late or lost. */
  processed?: boolean;
  /**
   * The service does its work only so many milliseconds after what stands below is answered, or lost; when held, after its
   * release.
   */
  late?: number;
  /** Milliseconds before anything else happens. */
  delay?: number;
  /** Answer with this instead. A text as `body` is sent as HTML. */
  status?: number;
  body?: unknown;
  headers?: HttpHeaders;
  /** `drop` cuts the connection, `silent` never answers. */
  loss?: 'drop' | 'silent';
}

/** A request that waits at the door until it is let go. */
export interface Hold {
  /** Settles when a request has arrived and waits. */
  arrived: Promise<void>;
  release(): void;
}

export interface ArmedFault extends Fault {
  left: number;
  pattern: RegExp;
  wait?: () => Promise<void>;
}

export class Faults {
  #armed: ArmedFault[] = [];
  readonly #holds = new Set<Hold>();

  add(fault: Fault, wait?: () => Promise<void>): void {
    const left = fault.times === 'always' ? Number.POSITIVE_INFINITY : (fault.times ?? 1);
    this.#armed.push({ ...fault, left, pattern: pathPattern(fault.path), wait });
  }

  hold(fault: Fault): Hold {
    const arrived = Promise.withResolvers<void>();
    const released = Promise.withResolvers<void>();
    const hold = { arrived: arrived.promise, release: released.resolve };
    this.#holds.add(hold);
    this.add(fault, () => {
      arrived.resolve();
      return released.promise;
    });
    return hold;
  }

  /** The first fault that meets this request, used up by it. */
  take(method: string, path: string): ArmedFault | undefined {
    const fault = this.#armed.find(
      (candidate) => (candidate.method ?? method) === method && candidate.pattern.test(path),
    );
    if (fault) {
      fault.left -= 1;
      this.#armed = this.#armed.filter(({ left }) => left > 0);
    }
    return fault;
  }

  /** Lets go of every request that waits. */
  release(): void {
    for (const hold of this.#holds) hold.release();
    this.#holds.clear();
  }

  clear(): void {
    this.#armed = [];
    this.release();
  }
}

export function pathPattern(path: string): RegExp {
  const bare = path.replace(/^https?:\/\/[^/]+/, '').replace(/\?.*$/, '');
  const escaped = bare.replace(/[.+^${}()|[\]\\]/g, '\\$&').replace(/\*/g, '.*');
  return new RegExp(`(^|^/[\\w-]+)${escaped}$`);
}
