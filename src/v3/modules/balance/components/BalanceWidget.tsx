import { Card } from '@zelto/norvela';
import { CurrencySelector } from '@/components/currencies/CurrencySelector';
import { TotalPanel } from '@/components/total/TotalPanel';

/** The total at the top of the balances, with the choice of its currency. */
export function BalanceWidget({ onPressTotal }: { onPressTotal?: () => void }) {
  return (
    <Card>
      <TotalPanel onPress={onPressTotal} beside={<CurrencySelector event="dashboard_reference_currency" />} />
    </Card>
  );
}
