import { navigationService } from '@/app/shared/navigation';
import { plainStorage } from '@/platform/plainStorage';
import { EnumBalanceViews, KEY_VIEW } from '@/v3/modules/balance/balanceViews';
import { TotalPanel } from '@/v3/modules/balance/components/total/BalanceWidget';
import { TopCurrencies } from '@/v3/modules/balance/components/total/TopCurrencies';
import { ModuleItem } from '../frame/ModuleItem';
import type { WidgetProps } from '../layout/moduleNames';
import { Events, ModuleType, useHomeEvents } from '../services/homeEvents';

/** What the customer owns. The total leads to the wallet's currencies, the rest of the card to the whole. */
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
