import { Exact } from '../core/amounts';
import type { CustomGasFees } from '../core/data';
import type { TransactionFeeEstimate } from './gasModel';

/** Fees as typed: `maxFee` and `tip` in gwei, `limit` in units of gas. */
export interface TypedFees {
  limit: string;
  maxFee: string;
  tip: string;
}

const GWEI = 1_000_000_000;
const LIMITS = { least: 21_000, most: 7_920_027 };

const isNumber = (text: string) => /^\d+(\.\d*)?$|^\.\d+$/.test(text);

export const toTyped = (fees: CustomGasFees | null): TypedFees => ({
  limit: fees?.customGasLimit ?? '',
  maxFee: fees ? new Exact(fees.customMaxFee).div(GWEI).toString() : '',
  tip: fees ? new Exact(fees.customMaxPriorityFee).div(GWEI).toString() : '',
});

/** Returns the fees of normal priority. The form for fees set by hand suggests them. */
export function suggestFees({ fields }: TransactionFeeEstimate): CustomGasFees | null {
  const normal = fields['2'];
  if (!normal || !('maxFeePerGas' in normal)) return null;
  // Rounds up to hundredths of a gwei, which are easier to read.
  const short = (wei: string) =>
    new Exact(wei).div(GWEI).toDecimalPlaces(2, Exact.ROUND_UP).times(GWEI).toFixed();
  return {
    customGasLimit: normal.gasLimit,
    customMaxFee: short(normal.maxFeePerGas),
    customMaxPriorityFee: short(normal.maxPriorityFeePerGas),
  };
}

/** The lowest values that the customer can save for a transaction. */
interface LeastFees {
  /** In wei. */
  maxFee?: string;
  gas?: string;
}

/** An empty field means no tip. */
const tipOf = ({ tip }: TypedFees) => (tip === '' ? '0' : tip);

/** Returns the translation keys of errors. `canSave` is also false while a value is missing or invalid. */
export function checkFees(typed: TypedFees, least: LeastFees) {
  const { limit, maxFee } = typed;
  const tip = tipOf(typed);
  const isComplete = /^\d+$/.test(limit) && isNumber(maxFee) && isNumber(tip);
  let limitError: string | undefined;
  if (/^\d+$/.test(limit)) {
    if (Number(limit) < LIMITS.least || Number(limit) > LIMITS.most)
      limitError = 'orvane_mobile_custom_gas_gas_limit_error';
    else if (least.gas && Number(limit) < Number(least.gas))
      limitError = 'orvane_mobile_custom_gas_gas_limit_too_low';
  }
  let maxFeeError: string | undefined;
  if (isNumber(maxFee)) {
    if (least.maxFee && new Exact(maxFee).times(GWEI).lt(least.maxFee))
      maxFeeError = 'orvane_mobile_custom_gas_base_fee_lower_than_network_error';
    else if (isNumber(tip) && new Exact(maxFee).lt(tip))
      maxFeeError = 'orvane_mobile_custom_gas_base_fee_lower_than_priority_error';
  }
  return { limitError, maxFeeError, canSave: isComplete && !limitError && !maxFeeError };
}

const toWei = (gwei: string) => new Exact(gwei).times(GWEI).toFixed(0);

export const toFees = (typed: TypedFees): CustomGasFees => ({
  customGasLimit: typed.limit,
  customMaxFee: toWei(typed.maxFee),
  customMaxPriorityFee: toWei(tipOf(typed)),
});
