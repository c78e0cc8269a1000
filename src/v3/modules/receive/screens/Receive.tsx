import { useLayoutEffect } from 'react';
import { navigationService, useRouteParams } from '@/app/shared/navigation';

/** Entry of the receive flow. Replaces itself with the flow's first screen before anything is visible. */
export default function Receive() {
  const currency = useRouteParams('Receive')?.currency;
  useLayoutEffect(() => {
    if (currency) navigationService.replace('ReceiveCrypto', { currency });
    else navigationService.replace('ReceiveSelectCurrency');
  }, [currency]);
  return null;
}
