import { type ReactNode, useEffect } from 'react';
import { navigationService } from '@/app/shared/navigation';

interface RequireCurrencyProps {
  currency: string | undefined;
  children: (currency: string) => ReactNode;
}

/**
 * Wraps a screen about one currency. If the screen is opened without a currency, it is replaced by the list
 * of prices, where the customer can choose one.
 */
export function RequireCurrency({ currency, children }: RequireCurrencyProps) {
  useEffect(() => {
    if (!currency) navigationService.replace('Rates');
  }, [currency]);
  return currency ? children(currency) : null;
}
