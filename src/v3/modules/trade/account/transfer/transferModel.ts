import { toDecimal } from '@zelto/core-library';
import {
  type AmountFieldValue,
  type AmountMask,
  getPrecision,
  updateAmountField,
} from '@/lib/core/amountMask';
import { isFiatTicker } from '@/lib/core/numberFormats';
import { formatTruncated } from '@/money/market/formats';
import { worthOf } from '@/money/prices/pricesModel';
import { WALLETS, type WalletKey } from '@/store/constants/tradeOrders';
import type { TransferBalance, TransferLimits } from '@/store/slices/zeltoTrade';

/** A currency that can be transferred between the wallet and the trading account. */
interface TransferableBalance {
  currency: string;
  /** The balance of the source account, in plain digits. */
  amount: string;
  /** The value of `amount` in the account's own currency; undefined without a price. */
  worth: string | undefined;
}

const requiredWallets: readonly WalletKey[] = [WALLETS.VEX_MARQ.key, WALLETS.ZELTO.key];

/** Returns the currencies that can be transferred from the source account, the most valuable first. */
export function getTransferableBalances(
  balances: readonly TransferBalance[],
  origin: WalletKey,
  localCurrency: string | undefined,
  priceOf: (currency: string) => string | undefined,
): TransferableBalance[] {
  const { field } = Object.values(WALLETS).find(({ key }) => key === origin) ?? WALLETS.ZELTO;
  return balances
    .filter(
      ({ compatible, available }) =>
        compatible && requiredWallets.every((wallet) => available.includes(wallet)),
    )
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

/** Formats an amount in the way it can be typed. Coins get no zeros at their end, fiat money does. */
export function formatTransferAmount({ value, currency }: { value: string; currency: string }): string {
  const places = isFiatTicker(currency) ? getPrecision(currency) : toDecimal(value).decimalPlaces();
  return formatTruncated(value, places, currency);
}

export const EMPTY_AMOUNT: AmountFieldValue = { shown: '', amount: '' };

const zerosInFront = /^0{2,}/;

/** Returns the amount after a change of the input field; undefined if the field refuses the change. */
export function typeAmount(
  text: string,
  typed: AmountFieldValue,
  mask: AmountMask,
): AmountFieldValue | undefined {
  // An entry of zeros only, such as "00", stays in the field: `findTransferProblem` reports what is wrong
  // with it.
  if (/^0{2,}$/.test(text)) return { shown: text, amount: text };
  return updateAmountField(text, typed, mask);
}

interface Question {
  typed: AmountFieldValue;
  balance: TransferableBalance | undefined;
  isFiat: boolean;
  /** For fiat money only. Both -1 and undefined mean that there is no minimum. */
  minimum: number | undefined;
}

export type TransferProblem = 'zeros' | 'separator' | 'minimum' | 'balance';

/** Returns the first problem of the amount, or undefined if there is none. */
export function findTransferProblem({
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

export const canTransfer = (input: Question): boolean =>
  input.balance !== undefined && toDecimal(input.typed.amount).gt(0) && !findTransferProblem(input);

const FEW = 3;

/** Returns how many transfers of a currency are left today; undefined while there are more than a few. */
export function remainingTransfers(limits: TransferLimits | undefined): number | undefined {
  if (!limits) return undefined;
  const remaining = limits.allowed_daily_transfers - limits.consumed_daily_transfers;
  return remaining <= FEW ? Math.max(0, remaining) : undefined;
}
