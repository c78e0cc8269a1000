import type { HttpHeaders } from './refusal.ts';

export interface Fault {
  /** Any method if absent. */
  method?: string;
  /** Path or full address without the query. The host's prefix is optional, and `*` stands for anything. */
  path: string;
  /** How many requests the fault affects: one if absent. `always` affects all until faults are cleared. */
  times?: number | 'always';
  /**
   * Whether the service processes the request normally. The fault then only replaces, delays or drops the
   * response.
   */
  processed?: boolean;
  /**
   * In milliseconds. The response is sent or lost at once, as `status` and `loss` say, and the service
   * processes the request only this much later. If the request is held back, the time starts when it is
   * released.
   */
  late?: number;
  /** In milliseconds. Delays the response and, unless `processed` is set, the processing too. */
  delay?: number;
  /** The status of a response that replaces the service's own. A string as `body` is sent as HTML. */
  status?: number;
  body?: unknown;
  headers?: HttpHeaders;
  /** `drop` cuts the connection, `silent` never answers. */
  loss?: 'drop' | 'silent';
}

/** A request that is held back until `release` is called. */
export interface Hold {
  /** Resolves when the request has arrived and waits. */
  arrived: Promise<void>;
  release(): void;
}

export interface ArmedFault extends Fault {
  /** How many more requests the fault affects. */
  remainingTimes: number;
  pattern: RegExp;
  /** Called when a request has arrived. The request is held back until the promise resolves. */
  wait?: () => Promise<void>;
}

/** The faults that tests have set for the next requests. */
export class Faults {
  #armedFaults: ArmedFault[] = [];
  readonly #holds = new Set<Hold>();

  add(fault: Fault, wait?: () => Promise<void>): void {
    const remainingTimes = fault.times === 'always' ? Number.POSITIVE_INFINITY : (fault.times ?? 1);
    this.#armedFaults.push({ ...fault, remainingTimes, pattern: createPathPattern(fault.path), wait });
  }

  hold(fault: Fault): Hold {
    const arrived = Promise.withResolvers<void>();
    const released = Promise.withResolvers<void>();
    const hold = { arrived: arrived.promise, release: released.resolve };
    this.#holds.add(hold);
    const wait = () => {
      arrived.resolve();
      return released.promise;
    };
    this.add(fault, wait);
    return hold;
  }

  /** Returns the first fault that matches a request, and counts the request as one of its `times`. */
  take(method: string, path: string): ArmedFault | undefined {
    const fault = this.#armedFaults.find(
      (candidate) => (candidate.method ?? method) === method && candidate.pattern.test(path),
    );
    if (!fault) return undefined;
    fault.remainingTimes -= 1;
    this.#armedFaults = this.#armedFaults.filter(({ remainingTimes }) => remainingTimes > 0);
    return fault;
  }

  /** Releases every request that is held back. */
  release(): void {
    for (const hold of this.#holds) hold.release();
    this.#holds.clear();
  }

  clear(): void {
    this.#armedFaults = [];
    this.release();
  }
}

/** Returns a pattern for the paths that `Fault.path` describes. */
export function createPathPattern(path: string): RegExp {
  const withoutHostAndQuery = path.replace(/^https?:\/\/[^/]+/, '').replace(/\?.*$/, '');
  const escapedPath = withoutHostAndQuery.replace(/[.+^${}()|[\]\\]/g, '\\$&').replace(/\*/g, '.*');
  return new RegExp(`(^|^/[\\w-]+)${escapedPath}$`);
}
