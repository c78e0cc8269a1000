import { Card } from '@zelto/norvela';
import { Pressable } from 'react-native';
import { CurrencySelector } from '@/components/currencies/CurrencySelector';
import { TotalPanel } from '@/components/total/TotalPanel';

/** Card with the total at the top of the balances screen, and a selector for its currency. */
export function BalanceWidget({ onPress }: { onPress: () => void }) {
  return (
    <Card onPress={onPress} accessible={false} focusable={false} accessibilityRole={undefined}>
      <TotalPanel
        onPress={onPress}
        beside={
          // In browsers, a press inside the selector's list would otherwise also press the card.
          <Pressable accessible={false} tabIndex={-1}>
            <CurrencySelector event="dashboard_reference_currency" />
          </Pressable>
        }
      />
    </Card>
  );
}
