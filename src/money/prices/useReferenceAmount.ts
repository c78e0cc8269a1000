import { toDecimal } from '@zelto/core-library';
import { useSelector } from 'react-redux';
import { ratesDataSelector, referenceCurrencySelector } from '@/store/selectors';

interface Amount {
  /** Plain digits. */
  amount: string;
  currency: string;
}

/** What an amount is worth in the currency of the customer's totals; nothing without a rate, or when it is that currency. */
export function useReferenceAmount() {
  const reference = useSelector(referenceCurrencySelector);
  const rates = useSelector(ratesDataSelector);
  const sellRate = (ticker: string) => rates.find((rate) => rate.ticker === ticker)?.sell_rate;

  return ({ amount, currency }: Amount): Amount | undefined => {
    if (!reference || currency === reference) return undefined;
    const direct = sellRate(`${currency}_${reference}`);
    const inverse = sellRate(`${reference}_${currency}`);
    const value = direct
      ? toDecimal(amount).times(direct)
      : inverse
        ? toDecimal(amount).div(inverse)
        : undefined;
    return value?.gt(0) && value.isFinite() ? { amount: value.toFixed(), currency: reference } : undefined;
  };
}
