import { Card } from '@zelto/norvela';
import { CurrencySelector } from '@/components/currencies/CurrencySelector';
import { TotalPanel } from '@/components/total/TotalPanel';

/** Card with the total at the top of the balances screen, and a selector for its currency. */
export function BalanceWidget({ onPressTotal }: { onPressTotal?: () => void }) {
  return (
    <Card>
      <TotalPanel onPress={onPressTotal} beside={<CurrencySelector event="dashboard_reference_currency" />} />
    </Card>
  );
}
