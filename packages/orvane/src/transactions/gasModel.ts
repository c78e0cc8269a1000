import { Exact } from '../core/amounts';
import { TX_FEES_PRIORITY } from '../core/constants';
import type { CustomGasFees } from '../core/data';
import type { OrvaneNetwork } from '../core/networks';
import { formatWeiAmount, getFiatValue } from '../ui/formats';

/** "1" is low, "2" normal, "3" high, "4" the fees that the customer has set by hand. */
export type Priority = '1' | '2' | '3' | '4';

/** What a transaction costs at one priority. */
export interface EstimatedTxFee {
  /** In the smallest units of the native coin: an integer in plain digits. */
  wei: string;
  crypto: string;
  usd: string;
}

/** The fee fields of a transaction, on networks with a base fee and a tip, or with a single gas price. */
export type FeeFields =
  | { gasLimit: string; maxFeePerGas: string; maxPriorityFeePerGas: string }
  | { gasLimit: string; gasPrice: string };

export interface TransactionFeeEstimate {
  estimatedTxFees: Partial<Record<Priority, EstimatedTxFee>>;
  /** The fee fields to send with the transaction, by priority. */
  fields: Partial<Record<Priority, FeeFields>>;
  /** The lowest maximum fee per unit of gas that the customer can set by hand now, in wei. */
  maxFeePerGas?: string;
  /** The lowest gas limit. With less gas, the transaction would fail, but its fee would still be charged. */
  leastGas: string;
  /** The most that a layer-2 network pays to layer 1 for the transaction, in wei. The fees include it. */
  l1Fee: string;
  /** Translation key of the reason why the fees that the customer has set by hand can't be used now. */
  customFeeErrorKey?: string;
}

/**
 * Returns the chosen priority or, on a network with a single gas price, the only one. Fees set by hand stay
 * chosen even if they can't be used, so that the customer never pays more than their own limit unasked.
 */
export function getAvailablePriority(
  estimate: TransactionFeeEstimate | undefined,
  preferred: Priority,
): Priority {
  return !estimate || estimate.fields['2'] ? preferred : '1';
}

/**
 * Whether the coins are too few even for the lowest fee, both in wei. Until that fee is known, any balance may
 * be enough, except 0. Whether the coins cover more than the lowest fee is left to the network.
 */
export const isBelowLowestFee = (coins: string | undefined, lowestFee: string | undefined): boolean =>
  coins !== undefined && new Exact(coins).lt(lowestFee ?? 1);

/** The estimates for one transaction, from the network and the back end. */
interface GasReadings {
  /** Gas units. */
  estimate: string;
  /** What a layer-2 network pays to layer 1 for the transaction, in wei. */
  l1Fee: string;
}

interface Prices {
  network: Pick<OrvaneNetwork, 'decimals' | 'symbol'>;
  /** The price of the native coin in dollars. Undefined if it isn't known. */
  price: string | undefined;
}

const roundToInteger = (value: InstanceType<typeof Exact>) => value.toFixed(0, Exact.ROUND_HALF_UP);

const describeFee = (wei: string, { network, price }: Prices): EstimatedTxFee => ({
  wei,
  crypto: formatWeiAmount(wei, network.decimals, network.symbol),
  usd: getFiatValue(wei, network.decimals, price, 'USD'),
});

/** (2 × base fee + tip) × gas + the layer-1 fee. */
const calculateFee = (base: string, tip: string, gas: string, l1Fee = '0') =>
  roundToInteger(new Exact(base).times(2).plus(tip).times(gas).plus(l1Fee));

/** Returns what a transaction costs at most if a connected site has set its fees. */
export function describeSiteFees(fees: FeeFields, l1Fee: string, prices: Prices): TransactionFeeEstimate {
  const price = 'gasPrice' in fees ? fees.gasPrice : fees.maxFeePerGas;
  const wei = roundToInteger(new Exact(price).times(fees.gasLimit).plus(l1Fee));
  return {
    estimatedTxFees: { 1: describeFee(wei, prices) },
    fields: { 1: fees },
    leastGas: fees.gasLimit,
    l1Fee,
  };
}

/** The gas limit is the estimate times this, because a transaction with too little gas fails. */
const GAS_LIMIT_FACTOR = 1.5;
const CONTRACT_CALL_FACTOR = 1.2;
/** The most by which the base fee rises from one block to the next. */
const MAX_BASE_FEE_RISE = 1.125;
const PRIORITIES: readonly Priority[] = ['1', '2', '3'];

/** Estimates the fees on a network with a base fee and a tip. */
export function estimateWithTip(
  { estimate, l1Fee }: GasReadings,
  { base, tip }: { base: string; tip: string },
  custom: CustomGasFees | null,
  prices: Prices,
): TransactionFeeEstimate {
  const gasLimit = roundToInteger(new Exact(estimate).times(GAS_LIMIT_FACTOR));
  // The layer-1 fee is charged when the transaction is sent. Two more layer-1 blocks may have raised the fee
  // by then, so this is the highest that it can be.
  const maxL1Fee = roundToInteger(new Exact(l1Fee).times(MAX_BASE_FEE_RISE ** 2));
  const result: TransactionFeeEstimate = {
    estimatedTxFees: {},
    fields: {},
    leastGas: estimate,
    l1Fee: maxL1Fee,
  };
  for (const priority of PRIORITIES) {
    const wholeTip = new Exact(roundToInteger(new Exact(tip)));
    const maxPriorityFeePerGas = roundToInteger(wholeTip.times(TX_FEES_PRIORITY[Number(priority)] ?? 1));
    const maxFeePerGas = roundToInteger(new Exact(base).times(2).plus(maxPriorityFeePerGas));
    result.fields[priority] = { gasLimit, maxFeePerGas, maxPriorityFeePerGas };
    const fee = calculateFee(base, maxPriorityFeePerGas, gasLimit, maxL1Fee);
    result.estimatedTxFees[priority] = describeFee(fee, prices);
    // The first priority is the lowest.
    result.maxFeePerGas ??= maxFeePerGas;
  }

  // The fees set by hand may be too low now: they were set for another transaction, or when the network was
  // cheaper. A transaction that no block includes would hold up all later ones.
  if (!custom) return result;
  const { customGasLimit, customMaxFee, customMaxPriorityFee } = custom;
  if (new Exact(customGasLimit).lt(estimate)) {
    result.customFeeErrorKey = 'orvane_mobile_custom_gas_gas_limit_too_low';
  } else if (new Exact(base).times(MAX_BASE_FEE_RISE).gt(customMaxFee)) {
    result.customFeeErrorKey = 'orvane_mobile_custom_gas_base_fee_lower_than_network_error';
  } else {
    result.fields['4'] = {
      gasLimit: customGasLimit,
      maxFeePerGas: customMaxFee,
      maxPriorityFeePerGas: customMaxPriorityFee,
    };
    const fee = roundToInteger(new Exact(customMaxFee).times(customGasLimit).plus(maxL1Fee));
    result.estimatedTxFees['4'] = describeFee(fee, prices);
  }
  return result;
}

/** Estimates the fee on a network with a single gas price, where the customer has no priority to choose. */
export function estimateWithPrice(
  { estimate, l1Fee }: GasReadings,
  gasPrice: string,
  data: string | undefined,
  prices: Prices,
): TransactionFeeEstimate {
  const isPlainTransfer = !data || data === '0x';
  const gasLimit = roundToInteger(new Exact(estimate).times(isPlainTransfer ? 1 : CONTRACT_CALL_FACTOR));
  const wei = roundToInteger(new Exact(gasLimit).times(gasPrice).plus(l1Fee));
  return {
    estimatedTxFees: { 1: describeFee(wei, prices) },
    fields: { 1: { gasLimit, gasPrice } },
    leastGas: estimate,
    l1Fee,
  };
}
