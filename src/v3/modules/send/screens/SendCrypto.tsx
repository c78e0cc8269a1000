import { useLayoutEffect } from 'react';
import { navigationService, useRouteParams } from '@/app/shared/navigation';

/** The way into a send. It gives its place to the first screen before anything shows. */
export default function SendCrypto() {
  const currency = useRouteParams('SendCrypto')?.currency;
  useLayoutEffect(() => {
    if (currency) navigationService.replace('SendCryptoAddress', { currency });
    else navigationService.replace('SendCryptoSelectCrypto');
  }, [currency]);
  return null;
}
