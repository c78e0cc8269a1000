import { useTranslation } from 'react-i18next';
import { navigationService } from '@/app/shared/navigation';
import type { LoadingOrErrorProps } from '@/components/LoadingOrError';

/**
 * Returns the props with which `LoadingOrError` says that nothing can be sent over a network at the moment.
 * No other network is selected automatically, because the address may be valid on this one only.
 */
export function useNetworkUnavailableProps(
  currency: string,
  retry: LoadingOrErrorProps['retry'],
): LoadingOrErrorProps {
  const { t } = useTranslation();
  return {
    state: 'error',
    retry,
    reason: t('send_network_closed'),
    alternative: {
      text: t('choose_another_network'),
      onPress: () => navigationService.navigate('SendCryptoAddress', { currency }),
    },
  };
}
