import type { Rate } from '../slices/rates';

/** Request keys of the payments to a UMA address. */
export const UmaServicesKeys = {
  CREATE_PROMISE_UMA_SERVICE: 'CREATE_PROMISE_UMA_SERVICE',
  CREATE_TXN_UMA_SERVICE: 'CREATE_TXN_UMA_SERVICE',
  VERIFY_UMA_TAG_SERVICE: 'VERIFY_UMA_TAG_SERVICE',
  GET_PAY_BY_UUID_SERVICE: 'GET_PAY_BY_UUID_SERVICE',
} as const;

/**
 * The rate between a currency and itself. Not a default for pairs that are missing from the rates, because
 * those have no price.
 */
export const DEFAULT_RATE: Rate = { buy_rate: '1', sell_rate: '1', ticker: '', variation: '0' };
