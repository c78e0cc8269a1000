import { useLayoutEffect } from 'react';
import { navigationService, useRouteParams } from '@/app/shared/navigation';

/** Entry of the send flow. Replaces itself with the flow's first screen before anything is visible. */
export default function SendCrypto() {
  const currency = useRouteParams('SendCrypto')?.currency;
  useLayoutEffect(() => {
    if (currency) navigationService.replace('SendCryptoAddress', { currency });
    else navigationService.replace('SendCryptoSelectCrypto');
  }, [currency]);
  return null;
}
