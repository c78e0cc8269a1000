const HIGH = 'high';
const MEDIUM = 'medium';
const LOW = 'low';

export const shares = {
  PERCENTAGE: 'percentage',
  TEN_PERCENT: 10,
  TWENTY_FIVE_PERCENT: 25,
  FIFTY_PERCENT: 50,
  SEVENTY_FIVE_PERCENT: 75,
  ONE_HUNDRED_PERCENT: 100,
  /** Percentages for buttons that fill in an amount. */
  PERCENTAGES_TO_FILL: [100, 10, 25, 50, 75],
} as const;

export const networkFeeLevels = { HIGH, MEDIUM, LOW, feeTypes: [HIGH, MEDIUM, LOW] } as const;

/** Limits and balances without values. */
export const emptyAmounts = {
  EMPTY_LIMITS_FILTERED: { gateway: '', action: '', limits: { limit: {}, remaining: {} } },
  EMPTY_LIMITS_ACTIONS_FILTERED: { limits: {}, remaining: {} },
  EMPTY_BALANCE_FILTERED: { amount: 0, address: 'EMPTY_ADDRESS' },
  EMPTY_ADDRESS: 'EMPTY_ADDRESS',
} as const;
