import { type ReactNode, useEffect } from 'react';
import { navigationService } from '@/app/shared/navigation';

interface OfCurrencyProps {
  currency: string | undefined;
  children: (currency: string) => ReactNode;
}

/** A screen about one currency. Opened without one, it gives way to the prices, where one can be chosen. */
export function OfCurrency({ currency, children }: OfCurrencyProps) {
  useEffect(() => {
    if (!currency) navigationService.replace('Rates');
  }, [currency]);
  return currency ? children(currency) : null;
}
