import { useTranslation } from 'react-i18next';
import { navigationService } from '@/app/shared/navigation';
import { Closed } from '@/components/Closed';

/** No other network takes its place by itself: the address may be good for this one alone. */
export function ClosedNetwork({ currency }: { currency: string }) {
  const { t } = useTranslation();
  return (
    <Closed
      text={t('send_network_closed')}
      wayOn={{
        text: t('choose_another_network'),
        onPress: () => navigationService.navigate('SendCryptoAddress', { currency }),
      }}
    />
  );
}
