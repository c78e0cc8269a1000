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
  /** With less gas the transaction would fail, and cost its fee all the same. */
  leastGas: string;
}

/** Returns the chosen priority, or the nearest one that the transaction can have. */
export function priorityIn(estimate: TransactionFeeEstimate | undefined, wished: Priority): Priority {
  if (!estimate || estimate.fields[wished]) return wished;
  return estimate.fields['2'] ? '2' : '1';
}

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

const whole = (value: InstanceType<typeof Exact>) => value.toFixed(0, Exact.ROUND_HALF_UP);

function describeFee(wei: string, { network, price }: Prices): EstimatedTxFee {
  const usd = getFiatValue(wei, network.decimals, price, 'USD');
  return {
    wei,
    crypto: formatWeiAmount(wei, network.decimals, network.symbol),
    // "< 0.01" and "-" already show that the value isn't exact.
    usd: /^[^<]*\d/.test(usd) ? `≈ ${usd}` : usd,
  };
}

/** (2 × base fee + tip) × gas + the layer-1 fee. */
const sumOf = (base: string, tip: string, gas: string, l1Fee = '0') =>
  whole(new Exact(base).times(2).plus(tip).times(gas).plus(l1Fee));

const LIMIT_MARGIN = 1.5;
const CALL_MARGIN = 1.2;
/** The most by which the base fee rises from one block to the next. */
const RISE = 1.125;
const PRIORITIES: readonly Priority[] = ['1', '2', '3'];

/** Estimates the fees on a network with a base fee and a tip. */
export function estimateWithTip(
  { estimate, l1Fee }: GasReadings,
  { base, tip }: { base: string; tip: string },
  custom: CustomGasFees | null,
  prices: Prices,
): TransactionFeeEstimate {
  const gasLimit = whole(new Exact(estimate).times(LIMIT_MARGIN));
  // Layer 1 charges the fee at the time of sending. By then two of its blocks may have raised the fee.
  const l1Most = whole(new Exact(l1Fee).times(RISE ** 2));
  const result: TransactionFeeEstimate = { estimatedTxFees: {}, fields: {}, leastGas: estimate };
  for (const priority of PRIORITIES) {
    const maxPriorityFeePerGas = whole(
      new Exact(whole(new Exact(tip))).times(TX_FEES_PRIORITY[Number(priority)] ?? 1),
    );
    const maxFeePerGas = whole(new Exact(base).times(2).plus(maxPriorityFeePerGas));
    result.fields[priority] = { gasLimit, maxFeePerGas, maxPriorityFeePerGas };
    result.estimatedTxFees[priority] = describeFee(
      sumOf(base, maxPriorityFeePerGas, gasLimit, l1Most),
      prices,
    );
    result.maxFeePerGas ??= maxFeePerGas;
  }
  // The fees set by hand may be too low now: they were set for another transaction, or when the network was
  // cheaper. A transaction that no block includes would hold up all later ones.
  const isEnough =
    custom &&
    new Exact(custom.customGasLimit).gte(estimate) &&
    new Exact(base).times(RISE).lte(custom.customMaxFee);
  if (isEnough) {
    const { customGasLimit, customMaxFee, customMaxPriorityFee } = custom;
    result.fields['4'] = {
      gasLimit: customGasLimit,
      maxFeePerGas: customMaxFee,
      maxPriorityFeePerGas: customMaxPriorityFee,
    };
    result.estimatedTxFees['4'] = describeFee(
      whole(new Exact(customMaxFee).times(customGasLimit).plus(l1Most)),
      prices,
    );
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
  const isPlain = !data || data === '0x';
  const gasLimit = whole(new Exact(estimate).times(isPlain ? 1 : CALL_MARGIN));
  const wei = whole(new Exact(gasLimit).times(gasPrice).plus(l1Fee));
  return {
    estimatedTxFees: { 1: describeFee(wei, prices) },
    fields: { 1: { gasLimit, gasPrice } },
    leastGas: estimate,
  };
}
