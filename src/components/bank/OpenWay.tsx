import { Loader } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { navigationService } from '@/app/shared/navigation';
import { useGatewayList, useGateways } from '@/money/gateways/useGateways';
import { Closed } from '../Closed';

interface OpenWayProps {
  gateway: string;
  action: 'DEPOSIT' | 'BUY';
  children: ReactNode;
}

/** Around what invites customers to pay in by themselves: while the exchange doesn't take it, nobody may send anything there. */
export function OpenWay({ gateway, action, children }: OpenWayProps) {
  const { t } = useTranslation();
  const { state } = useGatewayList();
  const { isClosed } = useGateways();
  if (isClosed(gateway, action)) {
    const onPress = () => navigationService.replace(action === 'BUY' ? 'Buy' : 'CashInMethods');
    return <Closed text={t('way_in_closed')} wayOn={{ text: t('way_in_others'), onPress }} />;
  }
  // Whoever has been here before knows the number: it also shows when nobody can say whether the way is open.
  return state === 'loading' ? <Loader /> : children;
}
