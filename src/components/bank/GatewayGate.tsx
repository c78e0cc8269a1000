import { Loader } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { navigationService } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { useGatewayList, useGateways } from '@/money/gateways/useGateways';
import { FeatureUnavailable } from '../FeatureUnavailable';

interface GatewayUnavailableProps {
  action: 'DEPOSIT' | 'BUY';
}

interface GatewayGateProps extends GatewayUnavailableProps {
  gateway: string;
  children: ReactNode;
}

/** Shown instead of an account number or payment code while the exchange takes no money this way. */
export function GatewayUnavailable({ action }: GatewayUnavailableProps) {
  const { t } = useTranslation();
  // Clears the screen's title, which announces the account number.
  useScreenTitle('');
  const onPress = () => navigationService.replace(action === 'BUY' ? 'Buy' : 'CashInMethods');
  return <FeatureUnavailable text={t('way_in_closed')} alternative={{ text: t('way_in_others'), onPress }} />;
}

/**
 * Wraps a screen with the account number or code for a payment to the exchange. While the exchange has closed
 * this gateway, `GatewayUnavailable` is shown instead, so that customers don't send money.
 */
export function GatewayGate({ gateway, action, children }: GatewayGateProps) {
  const { state } = useGatewayList();
  const { isClosed } = useGateways();
  if (isClosed(gateway, action)) return <GatewayUnavailable action={action} />;
  // If the gateways couldn't be loaded, the number is shown anyway, because customers who have opened this
  // screen before already know it.
  return state === 'loading' ? <Loader /> : children;
}
