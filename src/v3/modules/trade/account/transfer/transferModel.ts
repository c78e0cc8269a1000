import { toDecimal } from '@zelto/core-library';
import {
  type AmountFieldValue,
  type AmountMask,
  getPrecision,
  updateAmountField,
} from '@/lib/core/amountField';
import { isFiatTicker } from '@/lib/core/numberFormats';
import { formatTruncated } from '@/money/market/formats';
import { calculateWorth } from '@/money/prices/pricesModel';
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

const isTransferable = ({ compatible, available }: TransferBalance): boolean =>
  compatible && requiredWallets.every((wallet) => available.includes(wallet));

/** Returns the currencies that can be transferred from the source account, the most valuable first. */
export function getTransferableBalances(
  balances: readonly TransferBalance[],
  origin: WalletKey,
  localCurrency: string | undefined,
  getPrice: (currency: string) => string | undefined,
): TransferableBalance[] {
  const { field } = Object.values(WALLETS).find(({ key }) => key === origin) ?? WALLETS.ZELTO;
  return balances
    .filter(isTransferable)
    .map((balance) => {
      const { currency } = balance;
      const amount = balance[field];
      const worth = currency === localCurrency ? amount : calculateWorth(amount, getPrice(currency));
      return { currency, amount, worth };
    })
    .sort((a, b) => toDecimal(b.worth ?? 0).comparedTo(toDecimal(a.worth ?? 0)));
}

/** Formats an amount in the way it can be typed. Coins get no zeros at their end, fiat money does. */
export function formatTransferAmount({ value, currency }: { value: string; currency: string }): string {
  const decimals = isFiatTicker(currency) ? getPrecision(currency) : toDecimal(value).decimalPlaces();
  return formatTruncated(value, decimals, currency);
}

export const EMPTY_AMOUNT: AmountFieldValue = { shown: '', amount: '' };

/** Returns the amount after a change of the input field; undefined if the field refuses the change. */
export function updateTransferAmount(
  text: string,
  amountField: AmountFieldValue,
  mask: AmountMask,
): AmountFieldValue | undefined {
  const dropZeros = (digits: string) => digits.replace(/^0{2,}/, '0');
  // Several zeros at the beginning are shown as one, but stay in `amount`, so that `findTransferProblem` can
  // report them.
  if (/^0{2,}\d*$/.test(text)) return { shown: dropZeros(text), amount: text };
  return updateAmountField(text, { ...amountField, amount: dropZeros(amountField.amount) }, mask);
}

interface TransferInput {
  amountField: AmountFieldValue;
  balance: TransferableBalance | undefined;
  isFiat: boolean;
  /** For fiat money only. Both -1 and undefined mean that there is no minimum. */
  minimum: number | undefined;
}

export type TransferProblem = 'zeros' | 'separator' | 'minimum' | 'balance';

/** Returns the first problem of the amount, or undefined if there is none. */
export function findTransferProblem({
  amountField: { amount },
  balance,
  isFiat,
  minimum = -1,
}: TransferInput): TransferProblem | undefined {
  const hasLeadingZeros = /^0{2,}/.test(amount);
  if (hasLeadingZeros) return 'zeros';
  if (!amount || !balance) return undefined;
  if (amount.endsWith('.')) return 'separator';
  if (isFiat && toDecimal(amount).lt(minimum)) return 'minimum';
  return toDecimal(amount).gt(balance.amount) ? 'balance' : undefined;
}

export const canTransfer = (input: TransferInput): boolean =>
  input.balance !== undefined && toDecimal(input.amountField.amount).gt(0) && !findTransferProblem(input);

/** From this number of remaining transfers on, the customer is warned. */
const WARNING_THRESHOLD = 3;

/** Returns how many transfers of a currency are left today; undefined while there are more than a few. */
export function getRemainingTransfers(limits: TransferLimits | undefined): number | undefined {
  if (!limits) return undefined;
  const remaining = limits.allowed_daily_transfers - limits.consumed_daily_transfers;
  return remaining <= WARNING_THRESHOLD ? Math.max(0, remaining) : undefined;
}
