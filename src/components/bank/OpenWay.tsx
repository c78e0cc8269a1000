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

/** Shown instead of an account number or payment code while the exchange takes no money this way. */
export function ClosedWay({ action }: ClosedWayProps) {
  const { t } = useTranslation();
  // Clears the screen's title, which announces the account number.
  useScreenTitle('');
  const onPress = () => navigationService.replace(action === 'BUY' ? 'Buy' : 'CashInMethods');
  return <Closed text={t('way_in_closed')} wayOn={{ text: t('way_in_others'), onPress }} />;
}

/**
 * Wraps a screen whose account number or code lets customers pay in by themselves. While the exchange has
 * closed this gateway, `ClosedWay` is shown instead, so that customers don't send money.
 */
export function OpenWay({ gateway, action, children }: OpenWayProps) {
  const { state } = useGatewayList();
  const { isClosed } = useGateways();
  if (isClosed(gateway, action)) return <ClosedWay action={action} />;
  // If the gateways couldn't be loaded, the number is shown all the same: customers who have been here before
  // know it anyway.
  return state === 'loading' ? <Loader /> : children;
}
