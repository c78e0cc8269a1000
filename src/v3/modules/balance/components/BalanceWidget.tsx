import { Card } from '@zelto/norvela';
import { TotalPanel } from '@/components/total/TotalPanel';
import { CurrencySelector } from './CurrencySelector';

/** The total at the top of the balances, with the choice of its currency. */
export function BalanceWidget() {
  return (
    <Card>
      <TotalPanel beside={<CurrencySelector />} />
    </Card>
  );
}
