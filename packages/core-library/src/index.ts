export { Configs, type CoreConfigs } from './configs.ts';
export * from './decimal.ts';
export * as BalancesManager from './layers/BalancesManager.ts';
export * as LimitsManager from './layers/LimitsManager.ts';
export * as NetworkingManager from './layers/NetworkingManager.ts';
export * as RatesManager from './layers/RatesManager.ts';
export { default as libraryStore } from './layers/store.ts';
export { UserOperations } from './layers/UserOperations.ts';
export * as amount from './modules/amount.ts';
export * as amountString from './modules/amountString.ts';
export { applyRetryAfter, type Backoff, createBackoff, elapsedSince } from './modules/backoff.ts';
export * as Currency from './modules/Currency/Currency.ts';
export { combineRetries } from './modules/combineRetries.ts';
export * as country from './modules/country.ts';
export * as date from './modules/date.ts';
export * as currencyUtils from './modules/FormatAmount/currencyUtils.ts';
export {
  FormatAmount as formatAmount,
  type FormatAmountOptions,
} from './modules/FormatAmount/FormatAmount.ts';
export { default as FormatInput } from './modules/FormatInput/FormatInput.ts';
export {
  addCosts,
  addFee,
  calculateCosts,
  calculateFee,
  roundToUnit,
  type TradeCosts,
} from './modules/fees.ts';
export * as number from './modules/number.ts';
export * as regex from './modules/regex.ts';
export * as string from './modules/string.ts';
export * as time from './modules/time.ts';
export * as validator from './modules/validator.ts';
