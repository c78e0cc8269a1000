import { toDecimal } from '@zelto/core-library';
import { isNumericAmount } from '../amounts';
import type { CurrencyNetwork } from './networks';

const numberOf = (value: unknown) => {
  const number = toDecimal(value ?? '');
  return number.isFinite() ? number : toDecimal(0);
};

/** Returns how much of a balance can be sent after the network fee. */
export function availableToSend(balance: string, fee: string): string {
  // If the fee is unknown, the available amount counts as 0.
  if (!isNumericAmount(fee)) return '0';
  const rest = numberOf(balance).minus(fee);
  return rest.gt(0) ? rest.toFixed() : '0';
}

export type AmountProblem = { kind: 'minimum' | 'maximum'; bound: string } | { kind: 'balance' };

interface TransferAmount {
  /** In the transferred currency, as plain digits. */
  amount: string;
  network: Pick<CurrencyNetwork, 'min_amount' | 'max_amount'>;
  /** The balance that pays. It must cover the amount and the fee. Left out for incoming money. */
  pays?: { balance: string; fee: string };
  /** Whether a limit of 0 means that there is no limit. */
  isZeroUnlimited?: boolean;
}

/** Returns the first reason why an amount can't be transferred over a network. */
export function findAmountProblem({
  amount,
  network,
  pays,
  isZeroUnlimited = false,
}: TransferAmount): AmountProblem | undefined {
  const value = numberOf(amount);
  const boundOf = (bound: string | null) =>
    bound && toDecimal(bound).isFinite() && !(isZeroUnlimited && toDecimal(bound).lte(0)) ? bound : undefined;
  const least = boundOf(network.min_amount);
  const most = boundOf(network.max_amount);
  if (least && value.lt(least)) return { kind: 'minimum', bound: least };
  if (most && value.gt(most)) return { kind: 'maximum', bound: most };
  if (pays && value.plus(numberOf(pays.fee)).gt(numberOf(pays.balance))) return { kind: 'balance' };
  return undefined;
}

/** Returns the translation key of a warning if the fee takes the whole balance or at least half of it. */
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
  // For Lightning, the fee is compared with half of the balance that is left after it.
  return cost.gte((isLightning ? owned.minus(cost) : owned).div(2))
    ? ('send_crypto_fee_is_high' as const)
    : undefined;
}
