import { navigationService } from '@/app/shared/navigation';
import { TopCurrencies } from '@/components/total/TopCurrencies';
import { TotalPanel } from '@/components/total/TotalPanel';
import { EnumBalanceViews, KEY_VIEW } from '@/money/balances/balanceViews';
import { plainStorage } from '@/platform/plainStorage';
import { ModuleItem } from '../frame/ModuleItem';
import type { WidgetProps } from '../layout/moduleNames';
import { Events, ModuleType, useHomeEvents } from '../services/homeEvents';

/**
 * Widget with the customer's total balance, which opens the balances screen. After a press on the total
 * itself or the coins beside it, that screen always starts with the wallet's currencies, until the customer
 * logs out.
 */
export function TotalBalanceWidgetMedium({ position, size }: WidgetProps) {
  const { sendEvent } = useHomeEvents({ position, size });
  const openBalances = () => navigationService.navigate('Balance');
  const openWallet = () => {
    plainStorage.setItem(KEY_VIEW, EnumBalanceViews.Wallet).catch(() => undefined);
    openBalances();
  };
  return (
    <ModuleItem
      type="Adapted"
      hasControls
      onPress={() => {
        sendEvent({ nameEvent: Events.SelectHomeBalance, moduleType: ModuleType.Transaction });
        openBalances();
      }}
    >
      <TotalPanel onPress={openWallet} beside={<TopCurrencies onPress={openWallet} />} />
    </ModuleItem>
  );
}
