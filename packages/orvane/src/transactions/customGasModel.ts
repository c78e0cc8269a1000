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
const MIN_GAS_LIMIT = 21_000;
const MAX_GAS_LIMIT = 7_920_027;

const isNumber = (text: string) => /^\d+(\.\d*)?$|^\.\d+$/.test(text);

export const formatFees = (fees: CustomGasFees | null): TypedFees => ({
  limit: fees?.customGasLimit ?? '',
  maxFee: fees ? new Exact(fees.customMaxFee).div(GWEI).toString() : '',
  tip: fees ? new Exact(fees.customMaxPriorityFee).div(GWEI).toString() : '',
});

/** Returns the fees of normal priority. The form for fees set by hand suggests them. */
export function suggestFees({ fields }: TransactionFeeEstimate): CustomGasFees | null {
  const normalFees = fields['2'];
  if (!normalFees || !('maxFeePerGas' in normalFees)) return null;
  // Rounds up to hundredths of a gwei, which are easier to read.
  const roundUp = (wei: string) =>
    new Exact(wei).div(GWEI).toDecimalPlaces(2, Exact.ROUND_UP).times(GWEI).toFixed();
  return {
    customGasLimit: normalFees.gasLimit,
    customMaxFee: roundUp(normalFees.maxFeePerGas),
    customMaxPriorityFee: roundUp(normalFees.maxPriorityFeePerGas),
  };
}

/** The lowest values that the customer can save for a transaction. */
interface LeastFees {
  /** In wei. */
  maxFee?: string;
  gas?: string;
}

/** An empty field means no tip. */
const getTip = ({ tip }: TypedFees) => (tip === '' ? '0' : tip);

const isInteger = (text: string) => /^\d+$/.test(text);

function getLimitError(limit: string, least: LeastFees): string | undefined {
  if (!isInteger(limit)) return undefined;
  if (Number(limit) < MIN_GAS_LIMIT || Number(limit) > MAX_GAS_LIMIT)
    return 'orvane_mobile_custom_gas_gas_limit_error';
  if (least.gas && Number(limit) < Number(least.gas)) return 'orvane_mobile_custom_gas_gas_limit_too_low';
  return undefined;
}

function getMaxFeeError(maxFee: string, tip: string, least: LeastFees): string | undefined {
  if (!isNumber(maxFee)) return undefined;
  if (least.maxFee && new Exact(maxFee).times(GWEI).lt(least.maxFee))
    return 'orvane_mobile_custom_gas_base_fee_lower_than_network_error';
  if (isNumber(tip) && new Exact(maxFee).lt(tip))
    return 'orvane_mobile_custom_gas_base_fee_lower_than_priority_error';
  return undefined;
}

/** Returns the translation keys of errors. `canSave` is also false while a value is missing or invalid. */
export function checkFees(typed: TypedFees, least: LeastFees) {
  const { limit, maxFee } = typed;
  const tip = getTip(typed);
  const limitError = getLimitError(limit, least);
  const maxFeeError = getMaxFeeError(maxFee, tip, least);
  const isComplete = isInteger(limit) && isNumber(maxFee) && isNumber(tip);
  return { limitError, maxFeeError, canSave: isComplete && !limitError && !maxFeeError };
}

const toWei = (gwei: string) => new Exact(gwei).times(GWEI).toFixed(0);

export const parseFees = (typed: TypedFees): CustomGasFees => ({
  customGasLimit: typed.limit,
  customMaxFee: toWei(typed.maxFee),
  customMaxPriorityFee: toWei(getTip(typed)),
});
