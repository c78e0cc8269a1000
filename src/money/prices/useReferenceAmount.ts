import { useSelector } from 'react-redux';
import { ratesDataSelector, referenceCurrencySelector } from '@/store/selectors';
import { calculateUnits, calculateWorth } from './pricesModel';

interface Amount {
  /** An unformatted number, such as "1234.5". */
  amount: string;
  currency: string;
}

/**
 * Returns a function that converts an amount into the customer's reference currency. It returns undefined
 * without a rate, or if the amount is in that currency already.
 */
export function useReferenceAmount() {
  const reference = useSelector(referenceCurrencySelector);
  const rates = useSelector(ratesDataSelector);
  const getSellRate = (pair: string) => rates.find((rate) => rate.ticker === pair)?.sell_rate;

  return ({ amount, currency }: Amount): (Amount & { isConverted: true }) | undefined => {
    if (!reference || currency === reference) return undefined;
    const convertedAmount =
      calculateWorth(amount, getSellRate(`${currency}_${reference}`)) ??
      calculateUnits(amount, getSellRate(`${reference}_${currency}`));
    return convertedAmount && Number(convertedAmount) > 0
      ? { amount: convertedAmount, currency: reference, isConverted: true }
      : undefined;
  };
}
