/**
 * The order of the sections on the limits screen. Operations without a constant are listed with the deposits.
 */
export const limitsFeatureConstants = {
  LIMITS_DEPOSIT_ORDER: '0',
  LIMITS_WITHDRAW_ORDER: '1',
  LIMITS_BUY_ORDER: '2',
  LIMITS_SELL_ORDER: '3',
  LIMITS_FIXED_RATE_ORDER: '4',
  LIMITS_DEFAULT_ORDER: '0',
  /** Placeholder for sections that are still loading. No screen uses it at present. */
  EMPTY_LIMITS_ACTIONS_FILTERED: [{ id: '', gateway: '', limits: [{ name: '', limit: 0, remaining: 0 }] }],
};
