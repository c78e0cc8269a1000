import { useLayoutEffect } from 'react';
import { navigationService, useRouteParams } from '@/app/shared/navigation';

/** The way in. It gives its place to the first screen before anything shows. */
export default function Receive() {
  const currency = useRouteParams('Receive')?.currency;
  useLayoutEffect(() => {
    if (currency) navigationService.replace('ReceiveCrypto', { currency });
    else navigationService.replace('ReceiveSelectCurrency');
  }, [currency]);
  return null;
}
