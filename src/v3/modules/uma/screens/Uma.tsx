import { useLayoutEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { navigationService } from '@/app/shared/navigation';
import { Closed } from '@/components/Closed';
import { useGateways } from '@/money/gateways/useGateways';

/** The way in: nobody comes back to it. */
export default function Uma() {
  const { t } = useTranslation();
  const isClosed = useGateways().isClosed('uma', 'SEND');
  useLayoutEffect(() => {
    if (!isClosed) navigationService.replace('UmaCompleteTag');
  }, [isClosed]);
  return isClosed ? <Closed text={t('send_super_input_search_unhandled_gateway_error')} /> : null;
}
