import { useTranslation } from 'react-i18next';
import { navigationService } from '@/app/shared/navigation';
import type { MissingProps } from '@/components/Missing';

/**
 * Returns the props with which `Missing` says that nothing can be sent over a network at the moment. No other
 * network is selected automatically, because the address may be valid on this one only.
 */
export function useClosedNetwork(currency: string, retry: MissingProps['retry']): MissingProps {
  const { t } = useTranslation();
  return {
    state: 'failed',
    retry,
    reason: t('send_network_closed'),
    wayOn: {
      text: t('choose_another_network'),
      onPress: () => navigationService.navigate('SendCryptoAddress', { currency }),
    },
  };
}
