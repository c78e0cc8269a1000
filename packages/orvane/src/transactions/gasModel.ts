import { Exact } from '../core/amounts';
import { TX_FEES_PRIORITY } from '../core/constants';
import type { CustomGasFees } from '../core/data';
import type { OrvaneNetwork } from '../core/networks';
import { formatWeiAmount, getFiatValue } from '../ui/formats';

/** "1" is low, "2" normal, "3" high, "4" what the customer has set. */
export type Priority = '1' | '2' | '3' | '4';

/** What a transaction costs at one priority. */
export interface EstimatedTxFee {
  /** In whole smallest units of the coin: plain digits. */
  wei: string;
  crypto: string;
  usd: string;
}

/** What the network is asked for, by the kind of its fees. */
export type FeeFields =
  | { gasLimit: string; maxFeePerGas: string; maxPriorityFeePerGas: string }
  | { gasLimit: string; gasPrice: string };

export interface TransactionFeeEstimate {
  estimatedTxFees: Partial<Record<Priority, EstimatedTxFee>>;
  /** For the transaction's request, by priority. */
  fields: Partial<Record<Priority, FeeFields>>;
  /** Less than this the network doesn't take now. */
  maxFeePerGas?: string;
  /** With less gas the transaction would fail, and cost its fee all the same. */
  leastGas: string;
}

/** The wished priority, or the nearest one that the transaction can have. */
export function priorityIn(estimate: TransactionFeeEstimate | undefined, wished: Priority): Priority {
  if (!estimate || estimate.fields[wished]) return wished;
  return estimate.fields['2'] ? '2' : '1';
}

/** What the network and the back end say of one transaction. */
interface GasReadings {
  /** Gas units. */
  estimate: string;
  /** What a layer-2 network pays to the network below it, in wei. */
  l1Fee: string;
}

interface Prices {
  network: Pick<OrvaneNetwork, 'decimals' | 'symbol'>;
  /** Dollars for one coin; nothing while nobody knows. */
  price: string | undefined;
}

const whole = (value: InstanceType<typeof Exact>) => value.toFixed(0, Exact.ROUND_HALF_UP);

function describeFee(wei: string, { network, price }: Prices): EstimatedTxFee {
  const usd = getFiatValue(wei, network.decimals, price, 'USD');
  return {
    wei,
    crypto: formatWeiAmount(wei, network.decimals, network.symbol),
    // "< 0.01" and "-" say themselves that they are no exact figures.
    usd: /^[^<]*\d/.test(usd) ? `≈ ${usd}` : usd,
  };
}

/** (2 × base fee + tip) × gas + the fee of the network below. */
const sumOf = (base: string, tip: string, gas: string, l1Fee = '0') =>
  whole(new Exact(base).times(2).plus(tip).times(gas).plus(l1Fee));

const LIMIT_MARGIN = 1.5;
const CALL_MARGIN = 1.2;
/** The most by which the base fee rises from one block to the next. */
const RISE = 1.125;
const PRIORITIES: readonly Priority[] = ['1', '2', '3'];

/** Networks with a base fee and a tip. */
export function estimateWithTip(
  { estimate, l1Fee }: GasReadings,
  { base, tip }: { base: string; tip: string },
  custom: CustomGasFees | null,
  prices: Prices,
): TransactionFeeEstimate {
  const gasLimit = whole(new Exact(estimate).times(LIMIT_MARGIN));
  // The network below asks for its fee of the moment, and two of its blocks may pass until then.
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
  // The customer's own fees may be too low now: they were set for another transaction, or when the network was cheaper.
  // One that no block takes would hold up all later ones.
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

/** Networks with one price for gas: there is nothing to choose. */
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
