import { isAlmostEmpty, isAlmostFull } from '../modules/amount.ts';

type Temporality = 'daily' | 'monthly' | 'annual';
const PERIODS: readonly Temporality[] = ['monthly', 'annual', 'daily'];

interface LimitOptions {
  /**
   * If undefined, `getValue` considers all periods. It returns the smallest remaining value, or with
   * `getTotal` the highest limit.
   */
  temporality?: Temporality;
  /** Whether to return the number of operations instead of their amount. */
  isQty?: boolean;
}

/** The limits of one operation on one gateway. Infinity means no limit. */
export class Limit {
  action = '';
  gateway = '';
  currency?: string;
  limits_daily_amount = 0;
  limits_monthly_amount = 0;
  limits_annual_amount = 0;
  limits_daily_qty = 0;
  limits_monthly_qty = 0;
  limits_annual_qty = 0;
  limits_max_amount = 0;
  limits_min_amount = 0;
  limits_account: unknown = null;
  remaining_daily_amount = 0;
  remaining_monthly_amount = 0;
  remaining_annual_amount = 0;
  remaining_daily_qty = 0;
  remaining_monthly_qty = 0;
  remaining_annual_qty = 0;
  remaining_account: unknown = null;

  /** Copies every field of the record, including unknown ones. */
  constructor(record: Record<string, unknown> = {}) {
    Object.assign(this, record);
  }

  getValue({ temporality, isQty, getTotal }: LimitOptions & { getTotal?: boolean } = {}): number {
    // Only a caller without type checks can pass another period.
    if (temporality && !PERIODS.includes(temporality)) return 0;
    const prefix = getTotal ? 'limits' : 'remaining';
    const unit = isQty ? 'qty' : 'amount';
    if (temporality) return this[`${prefix}_${temporality}_${unit}`];
    const values = PERIODS.map((period) => this[`${prefix}_${period}_${unit}`]);
    return getTotal ? Math.max(...values) : Math.min(...values);
  }

  isCompleted(options: LimitOptions = {}): boolean {
    return this.getValue(options) === 0;
  }

  isAlmostFull(options: LimitOptions = {}): boolean {
    return isAlmostFull(this.getValue({ ...options, getTotal: true }), this.getValue(options));
  }

  isAlmostEmpty(options: LimitOptions = {}): boolean {
    return isAlmostEmpty(this.getValue({ ...options, getTotal: true }), this.getValue(options));
  }
}

type LimitValues = Readonly<Record<string, number>>;

export interface LimitsResponseEntry {
  gateway: string;
  currency: string;
  actions: readonly { action: string; limits?: LimitValues; remaining?: LimitValues }[];
}

/** Converts -1, which the server sends if there is no limit, to Infinity. Values below -1 become 0. */
function normalizeValue(value: number): number {
  if (value === -1) return Number.POSITIVE_INFINITY;
  return value < -1 ? 0 : value;
}

/** Renames the values to fields of `Limit`: `daily_amount` becomes `limits_daily_amount`. */
function toLimitFields(prefix: string, values: LimitValues = {}): LimitValues {
  return Object.fromEntries(
    Object.entries(values).map(([name, value]) => [`${prefix}_${name}`, normalizeValue(value)]),
  );
}

export function normalizeLimits(response: readonly LimitsResponseEntry[]): Limit[] {
  return response.flatMap(({ gateway, currency, actions }) =>
    actions.map(
      ({ limits, remaining, ...action }) =>
        new Limit({
          ...action,
          gateway,
          currency,
          ...toLimitFields('limits', limits),
          ...toLimitFields('remaining', remaining),
        }),
    ),
  );
}

interface LimitsSource {
  loading: boolean;
  loaded: boolean;
  error: boolean;
  limits: readonly Limit[];
}

export class Limits implements LimitsSource {
  loading = false;
  loaded = false;
  error = false;
  limits: readonly Limit[] = [];

  getLimits(source: Partial<LimitsSource> = this): readonly Limit[] {
    return source.limits ?? [];
  }

  shouldRenderLimits(source: LimitsSource | null = this): boolean {
    return Boolean(source?.loaded && !source.loading);
  }

  getLimit(action: string, gateway = 'global'): Limit {
    return this.limits.find((limit) => limit.gateway === gateway && limit.action === action) ?? new Limit();
  }
}

export interface LimitsState extends LimitsSource {
  logs: { error: unknown };
}

export const limitsInitialState: LimitsState = {
  loading: false,
  loaded: false,
  error: false,
  logs: { error: null },
  limits: [],
};

export const TYPES_LIMITS = {
  LOAD_LIMITS: 'LOAD_LIMITS',
  LOAD_LIMITS_REJECTED: 'LOAD_LIMITS_REJECTED',
  LOAD_LIMITS_FULFILLED: 'LOAD_LIMITS_FULFILLED',
  UPDATE_LIMIT: 'UPDATE_LIMIT',
} as const;

export const limitsActions = {
  loadLimits: () => ({ type: TYPES_LIMITS.LOAD_LIMITS }),
  loadLimitsRejected: (failure?: { error: unknown }) => ({
    type: TYPES_LIMITS.LOAD_LIMITS_REJECTED,
    payload: failure,
  }),
  loadLimitsFulfilled: (response: readonly LimitsResponseEntry[]) => ({
    type: TYPES_LIMITS.LOAD_LIMITS_FULFILLED,
    payload: response,
  }),
  updateLimit: (limit: Limit) => ({ type: TYPES_LIMITS.UPDATE_LIMIT, payload: limit }),
};

type LimitsAction = ReturnType<(typeof limitsActions)[keyof typeof limitsActions]>;

export function limitsStore(state: LimitsState = limitsInitialState, action: LimitsAction): LimitsState {
  switch (action.type) {
    case TYPES_LIMITS.LOAD_LIMITS:
      return { ...state, loading: true };
    case TYPES_LIMITS.LOAD_LIMITS_REJECTED:
      return {
        ...state,
        loading: false,
        loaded: true,
        error: true,
        logs: { error: action.payload?.error ?? null },
      };
    case TYPES_LIMITS.LOAD_LIMITS_FULFILLED:
      return { ...limitsInitialState, loaded: true, limits: normalizeLimits(action.payload) };
    case TYPES_LIMITS.UPDATE_LIMIT: {
      const { payload: updatedLimit } = action;
      const isOutdated = (limit: Limit) =>
        limit.action === updatedLimit.action && limit.gateway === updatedLimit.gateway;
      return { ...state, limits: state.limits.map((limit) => (isOutdated(limit) ? updatedLimit : limit)) };
    }
    default:
      return state;
  }
}

/** The names under which host applications use the parts of this layer. */
export { limitsActions as LimitsActions, limitsStore as LimitsStore };
export const LimitsUtils = { normalizeLimits };
