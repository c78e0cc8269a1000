import { toDecimal } from '@zelto/core-library';
import { type AmountMask, getPrecision, retypeAmount, type TypedAmount } from '@/lib/core/amountMask';
import { formatHeld } from '@/money/market/formats';
import { worthOf } from '@/money/prices/pricesModel';
import { WALLETS, type WalletKey } from '@/store/constants/tradeOrders';
import type { TransferBalance, TransferLimits } from '@/store/slices/zeltoTrade';

/** A currency that can change its account. */
interface MovableBalance {
  currency: string;
  /** On the side that the money leaves, in plain digits. */
  amount: string;
  /** In the money of the customer's account; nothing without a price. */
  worth: string | undefined;
}

const places: readonly WalletKey[] = [WALLETS.VEX_MARQ.key, WALLETS.ZELTO.key];

/** What can move from an account to the other, the most valuable first. */
export function movableBalances(
  balances: readonly TransferBalance[],
  origin: WalletKey,
  localCurrency: string | undefined,
  priceOf: (currency: string) => string | undefined,
): MovableBalance[] {
  const { field } = Object.values(WALLETS).find(({ key }) => key === origin) ?? WALLETS.ZELTO;
  return balances
    .filter(({ compatible, available }) => compatible && places.every((place) => available.includes(place)))
    .map((balance) => ({
      currency: balance.currency,
      amount: balance[field],
      worth:
        balance.currency === localCurrency
          ? balance[field]
          : worthOf(balance[field], priceOf(balance.currency)),
    }))
    .sort((one, other) => toDecimal(other.worth ?? 0).comparedTo(toDecimal(one.worth ?? 0)));
}

/** An amount as it can be typed: coins with every digit that they have, money with its cents. */
export function writeMovable({ value, currency }: { value: string; currency: string }): string {
  const places = getPrecision(currency);
  return formatHeld(value, places === 2 ? places : toDecimal(value).decimalPlaces(), currency);
}

export const NOTHING_TYPED: TypedAmount = { shown: '', amount: '' };

const zerosInFront = /^0{2,}/;

/** The amount after a change of its field; nothing when the change is refused, and then nothing changes. */
export function typeAmount(text: string, typed: TypedAmount, mask: AmountMask): TypedAmount | undefined {
  // They stand there with a word about them.
  if (/^0{2,}$/.test(text)) return { shown: text, amount: text };
  return retypeAmount(text, typed, mask);
}

interface Question {
  typed: TypedAmount;
  balance: MovableBalance | undefined;
  isFiat: boolean;
  /** Of fiat money; -1 and nothing stand for none. */
  minimum: number | undefined;
}

export type TransferProblem = 'zeros' | 'separator' | 'minimum' | 'balance';

/** What is wrong with the amount, first things first. */
export function problemOf({
  typed: { amount },
  balance,
  isFiat,
  minimum = -1,
}: Question): TransferProblem | undefined {
  if (zerosInFront.test(amount)) return 'zeros';
  if (!amount || !balance) return undefined;
  if (amount.endsWith('.')) return 'separator';
  if (isFiat && toDecimal(amount).lt(minimum)) return 'minimum';
  return toDecimal(amount).gt(balance.amount) ? 'balance' : undefined;
}

export const canTransfer = (question: Question): boolean =>
  question.balance !== undefined && toDecimal(question.typed.amount).gt(0) && !problemOf(question);

const FEW = 3;

/** How many transfers of a currency are left today, where that is worth a word. */
export function remainingTransfers(limits: TransferLimits | undefined): number | undefined {
  if (!limits) return undefined;
  const remaining = limits.allowed_daily_transfers - limits.consumed_daily_transfers;
  return remaining <= FEW ? Math.max(0, remaining) : undefined;
}
