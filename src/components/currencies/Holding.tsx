import { useSelector } from 'react-redux';
import { useMoney } from '@/money/useMoney';
import type { RootState } from '@/store/rootReducer';
import { referenceCurrencySelector } from '@/store/selectors';
import { AmountAndWorth } from './AmountAndWorth';

interface HoldingProps {
  currency: string;
  /** Readable although the customer hides their amounts: they choose what to pay with. */
  always?: boolean;
}

/** What the customer has of a currency, and what that is worth to them. Nothing for one that the wallet doesn't know. */
export function Holding({ currency, always }: HoldingProps) {
  const money = useMoney();
  const reference = useSelector(referenceCurrencySelector);
  const entry = useSelector(({ balanceWallet }: RootState) =>
    balanceWallet.data.wallet?.currencies.find((held) => held.currency === currency),
  );
  if (!entry) return null;
  const hasWorth = reference && reference !== currency;
  return (
    <AmountAndWorth
      amount={money.amount({ amount: entry.amount, currency, always })}
      worth={
        hasWorth
          ? money.amount({ amount: entry.amount_reference, currency: reference, isWorth: true, always })
          : undefined
      }
    />
  );
}
