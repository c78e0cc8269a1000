import { useSelector } from 'react-redux';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import type { RootState } from '@/store/rootReducer';
import { referenceCurrencySelector } from '@/store/selectors';
import { AmountWithValue } from './AmountWithValue';

interface BalanceDetailProps {
  currency: string;
  /** Shows the amounts even if the customer hides them: they are needed to choose what to pay with. */
  always?: boolean;
  /** Shows the worth of the reference currency, too, although it equals the balance. */
  hasOwnWorth?: boolean;
}

/** The customer's balance in a currency, and its worth. Not rendered if the wallet lacks the currency. */
export function BalanceDetail({ currency, always, hasOwnWorth }: BalanceDetailProps) {
  const money = useMoneyFormat();
  const referenceCurrency = useSelector(referenceCurrencySelector);
  const currencyBalance = useSelector(({ balanceWallet }: RootState) =>
    balanceWallet.data.wallet?.currencies.find((balance) => balance.currency === currency),
  );
  if (!currencyBalance) return null;

  const formatBalance = always ? money.format : money.ownFormat;
  const hasWorth = referenceCurrency && (hasOwnWorth || referenceCurrency !== currency);
  const worth = hasWorth
    ? money.amount({
        amount: currencyBalance.amount_reference,
        currency: referenceCurrency,
        isConverted: true,
        always,
      })
    : undefined;
  return (
    <AmountWithValue amount={formatBalance({ value: currencyBalance.amount, currency })} worth={worth} />
  );
}
