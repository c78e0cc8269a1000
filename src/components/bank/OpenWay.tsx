import { Loader } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { navigationService } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { useGatewayList, useGateways } from '@/money/gateways/useGateways';
import { Closed } from '../Closed';

interface ClosedWayProps {
  action: 'DEPOSIT' | 'BUY';
}

interface OpenWayProps extends ClosedWayProps {
  gateway: string;
  children: ReactNode;
}

/** In place of the numbers of an account while nobody may send anything there. */
export function ClosedWay({ action }: ClosedWayProps) {
  const { t } = useTranslation();
  // The account's own says that its numbers are here.
  useScreenTitle('');
  const onPress = () => navigationService.replace(action === 'BUY' ? 'Buy' : 'CashInMethods');
  return <Closed text={t('way_in_closed')} wayOn={{ text: t('way_in_others'), onPress }} />;
}

/** Around what invites customers to pay in by themselves: while the exchange doesn't take it, nobody may send anything there. */
export function OpenWay({ gateway, action, children }: OpenWayProps) {
  const { state } = useGatewayList();
  const { isClosed } = useGateways();
  if (isClosed(gateway, action)) return <ClosedWay action={action} />;
  // Whoever has been here before knows the number: it also shows when nobody can say whether the way is open.
  return state === 'loading' ? <Loader /> : children;
}
