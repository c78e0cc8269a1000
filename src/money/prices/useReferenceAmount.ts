import { useSelector } from 'react-redux';
import { ratesDataSelector, referenceCurrencySelector } from '@/store/selectors';
import { unitsFor, worthOf } from './pricesModel';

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

  return ({ amount, currency }: Amount): (Amount & { isWorth: true }) | undefined => {
    if (!reference || currency === reference) return undefined;
    const value =
      worthOf(amount, sellRate(`${currency}_${reference}`)) ??
      unitsFor(amount, sellRate(`${reference}_${currency}`));
    return value && Number(value) > 0 ? { amount: value, currency: reference, isWorth: true } : undefined;
  };
}
