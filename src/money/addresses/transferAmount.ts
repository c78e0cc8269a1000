import { toDecimal } from '@zelto/core-library';
import { isAmountKnown } from '../amounts';
import type { CurrencyNetwork } from './networks';

const numberOf = (value: unknown) => {
  const number = toDecimal(value ?? '');
  return number.isFinite() ? number : toDecimal(0);
};

/** What is left to send when the network has taken its fee. */
export function availableToSend(balance: string, fee: string): string {
  // Without a known fee nobody can say.
  if (!isAmountKnown(fee)) return '0';
  const rest = numberOf(balance).minus(fee);
  return rest.gt(0) ? rest.toFixed() : '0';
}

export type AmountProblem = { kind: 'minimum' | 'maximum'; bound: string } | { kind: 'balance' };

interface TransferAmount {
  /** Plain digits of the currency. */
  amount: string;
  network: Pick<CurrencyNetwork, 'min_amount' | 'max_amount'>;
  /** Where money leaves: it has to cover the amount and the fee. */
  pays?: { balance: string; fee: string };
  /** A bound of 0 is none. */
  hasOpenBounds?: boolean;
}

/** The first thing that speaks against an amount on a network. */
export function findAmountProblem({
  amount,
  network,
  pays,
  hasOpenBounds = false,
}: TransferAmount): AmountProblem | undefined {
  const value = numberOf(amount);
  const boundOf = (bound: string | null) =>
    bound && toDecimal(bound).isFinite() && !(hasOpenBounds && toDecimal(bound).lte(0)) ? bound : undefined;
  const least = boundOf(network.min_amount);
  const most = boundOf(network.max_amount);
  if (least && value.lt(least)) return { kind: 'minimum', bound: least };
  if (most && value.gt(most)) return { kind: 'maximum', bound: most };
  if (pays && value.plus(numberOf(pays.fee)).gt(numberOf(pays.balance))) return { kind: 'balance' };
  return undefined;
}

/** What the customer should know of the fee before they send anything. */
export function feeNotice({
  balance,
  fee,
  isLightning,
}: {
  balance: string;
  fee: string;
  isLightning?: true;
}) {
  const cost = numberOf(fee);
  const owned = numberOf(balance);
  if (owned.lte(cost)) return 'send_crypto_balance_insufficient_to_fee' as const;
  // For Lightning the fee is compared with what is left after it.
  return cost.gte((isLightning ? owned.minus(cost) : owned).div(2))
    ? ('send_crypto_fee_is_high' as const)
    : undefined;
}
