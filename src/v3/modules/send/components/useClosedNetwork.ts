import { useTranslation } from 'react-i18next';
import { navigationService } from '@/app/shared/navigation';
import type { MissingProps } from '@/components/Missing';

/**
 * What `Missing` says of a network over which nothing can be sent now. No other one takes its place by itself: the address may be
 * good for this one alone.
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
