import Decimal from 'decimal.js';
import { limitKeys } from '@/lib/core/transactions';
import { limitsConstants } from '@/store/constants/limitsConstants';
import { accountCountrySelector } from '@/store/selectors';
import type { ActionLimit, GatewayLimits } from '@/store/slices/limits';
import { store } from '@/store/store';
import { endpoints } from '../endpoints';
import { toNumberFields } from '../figures';
import { createLatestRequest } from '../latest';
import { load } from '../load';
import { getResponseOrFailure } from '../outcome';
import { createApi } from '../request/createApi';
import { limitsFeatureConstants } from './limitsFeatureConstants';

const latestRequest = createLatestRequest();

const NO_LIMIT = -1;

const NUMBER_FIELDS = [
  'min_amount',
  'max_amount',
  ...['daily', 'monthly', 'annual'].flatMap((period) => [`${period}_amount`, `${period}_qty`]),
];

/**
 * Loads the limits, unless a load is already running. A background load is always sent: after a payment, the
 * response to an earlier request would be stale.
 */
export const getLimits = ({ isBackground = false } = {}) =>
  load({
    request: limitsConstants.LIMITS_REQUEST,
    isBackground,
    send: (api, signal) => api.get<GatewayLimits[]>(endpoints.limitsUrl, { signal }),
    success: ({ data, updatedAt }) => limitsSuccess(toNumberFields(data, NUMBER_FIELDS), updatedAt),
    failure: limitsConstants.LIMITS_FAILURE,
    skipIf: ({ limits }) => limits.fetching && !isBackground,
    latest: latestRequest,
  });

export const limitsSuccess = (data: GatewayLimits[], updatedAt?: string | null) => ({
  type: limitsConstants.LIMITS_SUCCESS,
  payload: { data, updatedAt },
});

export interface QuessaLimits {
  status: string;
  data: {
    initial_limit: string;
    buy_limit: string;
    sell_limit: string;
    created: string;
    message: string;
    currency: string;
  };
}

/**
 * Loads the limits of the premium programme. Writes nothing to the store, and resolves with an `ApiFailure`
 * if the request fails.
 */
export const getQuessaLimits = () => () =>
  getResponseOrFailure(async () => {
    const api = await createApi(limitsConstants.LIMITS_REQUEST);
    return api.get<QuessaLimits>(endpoints.quessaLimitUrl);
  });

const getStoredLimits = (): GatewayLimits[] => store.getState().limits.data;

const getActionLimits = (gateway: string): ActionLimit[] =>
  getStoredLimits().find((limits) => limits.gateway === gateway)?.actions ?? [];

interface FilteredLimit extends Partial<Omit<ActionLimit, 'limits' | 'remaining'>> {
  gateway: string;
  action: string;
  limits: Partial<ActionLimit['limits']>;
  remaining: Partial<ActionLimit['remaining']>;
  /**
   * Infinity if there is no upper bound. Undefined if the operation has no limits or its remaining amounts
   * are missing.
   */
  maxAmount?: number;
  /** Null if there is no lower bound. NaN, with which no comparison holds, if the operation has no limits. */
  minAmount: number | null;
}

/**
 * Returns the limits of an operation at a gateway, with the smallest and largest amount allowed right now.
 */
export function filterLimits(gateway: string, action: string): FilteredLimit {
  const actionLimit = getActionLimits(gateway).find((limit) => limit.action === action);
  return {
    gateway,
    action,
    limits: {},
    remaining: {},
    ...actionLimit,
    maxAmount: actionLimit?.remaining && getMaxAmount(actionLimit),
    minAmount: actionLimit ? getMinAmount(actionLimit) : Number.NaN,
  };
}

function getMaxAmount({ limits, remaining }: ActionLimit): number {
  const amounts = [
    remaining?.daily_amount,
    remaining?.monthly_amount,
    remaining?.annual_amount,
    limits.max_amount,
  ];
  return Math.min(...amounts.map((amount) => Number(amount ?? NO_LIMIT)).filter((amount) => amount >= 0));
}

function getMinAmount({ limits }: ActionLimit): number | null {
  const minAmount = Number(limits.min_amount);
  return minAmount <= NO_LIMIT ? null : minAmount;
}

/**
 * Returns the limits of an operation by gateway. A gateway that lists the operation twice is left out, since
 * it isn't clear which entry applies.
 */
export async function filterLimitsByAction(action: string) {
  const limits: Record<string, ActionLimit['limits']> = {};
  const remaining: Record<string, ActionLimit['remaining']> = {};
  for (const { gateway, actions } of getStoredLimits()) {
    const [actionLimit, ...duplicates] = actions.filter((limit) => limit.action === action);
    if (!actionLimit || duplicates.length > 0) continue;
    limits[gateway] = actionLimit.limits;
    remaining[gateway] = actionLimit.remaining;
  }
  return { limits, remaining };
}

export interface LimitRow {
  /** Translation key of the period. */
  name: string;
  limit: number;
  /** Despite its name, the amount that is already used up. Undefined if that is unknown. */
  remaining?: number;
}

export interface LimitsSection {
  id: string;
  /** The operation in lower case, such as "deposit". */
  gateway: string;
  currency: string;
  displayCurrency?: string;
  limits: LimitRow[];
}

const { LIMITS_DEFAULT_ORDER } = limitsFeatureConstants;
const ORDER_OF_ACTION: Partial<Record<string, string>> = {
  DEPOSIT: limitsFeatureConstants.LIMITS_DEPOSIT_ORDER,
  WITHDRAWAL: limitsFeatureConstants.LIMITS_WITHDRAW_ORDER,
  BUY: limitsFeatureConstants.LIMITS_BUY_ORDER,
  SELL: limitsFeatureConstants.LIMITS_SELL_ORDER,
  FIXED_RATE_INVESTMENT_DEPOSIT: limitsFeatureConstants.LIMITS_FIXED_RATE_ORDER,
};

const PERIODS = [
  [limitKeys.DAILY_LIMIT, 'daily_amount'],
  [limitKeys.MONTHLY_LIMIT, 'monthly_amount'],
  [limitKeys.ANNUAL_LIMIT, 'annual_amount'],
] as const;

/** Returns the sections of the limits screen. Brazil has monthly limits only. */
export async function filterLimitsSection(gateway: string, actions: string[]): Promise<LimitsSection[]> {
  const country = accountCountrySelector(store.getState());
  const periods = PERIODS.filter(([name]) => country !== 'BR' || name === limitKeys.MONTHLY_LIMIT);
  return getActionLimits(gateway)
    .filter(({ action }) => actions.includes(action))
    .map(({ action, currency, display_currency, limits, remaining }) => ({
      id: ORDER_OF_ACTION[action] ?? LIMITS_DEFAULT_ORDER,
      gateway: action.toLowerCase(),
      currency,
      displayCurrency: display_currency,
      limits: periods.map(([name, period]) => {
        const limit = limits[period] ?? NO_LIMIT;
        // Where there is no limit, nothing is used up.
        const defaultAvailable = limit === NO_LIMIT ? NO_LIMIT : undefined;
        const available = remaining?.[period] ?? defaultAvailable;
        const used = available === undefined ? undefined : new Decimal(limit).minus(available).toNumber();
        return { name, limit, remaining: used };
      }),
    }))
    .sort((a, b) => a.id.localeCompare(b.id));
}
