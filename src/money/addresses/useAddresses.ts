import { useQuery } from '@tanstack/react-query';
import { useTranslation } from 'react-i18next';
import { CHANGES_ANYTIME } from '@/app/shared/queryClient';
import { isNumericAmount } from '../amounts';
import { useQueryValue } from '../resources/confirmationValues';
import { getQueryState } from '../resources/resourceState';
import { getCurrencyNetworks, isSendEnabled } from './networks';
import { checkDestination, refusalKeys, UNRECOGNIZED } from './verification';

const networksOf = (currency: string) => ({
  queryKey: ['currencyNetworks', currency],
  queryFn: async () => {
    const response = await getCurrencyNetworks(currency);
    if (response.status === 'error') throw new Error('The networks could not be read');
    return response.data;
  },
  meta: CHANGES_ANYTIME,
  // Fees change and networks close, so the data isn't cached after the screen has closed.
  gcTime: 0,
});

/** The networks of a currency. While they are loaded again, the old ones stay. */
export function useCurrencyNetworks(currency: string) {
  const query = useQuery(networksOf(currency));
  return { networks: query.data, state: getQueryState(query), retry: () => query.refetch() };
}

/** One network of a currency. The value is null while coins can't be sent over it. */
export function useSendNetworkInfo({ currency, network }: { currency: string; network: string }) {
  const { t } = useTranslation();
  const confirmationValue = useQueryValue(
    networksOf(currency),
    (all) => {
      const found = all.find((record) => record.network.code === network && isSendEnabled(record));
      if (!found) return null;
      // An empty fee is unknown, not 0.
      return isNumericAmount(found.fee) ? found : undefined;
    },
    () => t('send_network_fee_unknown'),
  );
  return { ...confirmationValue, changedKey: 'network_has_changed' };
}

/**
 * Checks a destination with the back end. If the destination is refused, `loadState` is `failed` and contains
 * the reason.
 */
export function useSendAddressInfo({ address, network }: { address: string; network: string }) {
  const { t } = useTranslation();
  const confirmationValue = useQueryValue(
    {
      queryKey: ['destination', network, address],
      queryFn: async () => {
        const verdict = await checkDestination({ address, network });
        if (!verdict.isValid && verdict.code === UNRECOGNIZED) throw new Error('Nobody has checked it');
        return verdict;
      },
      staleTime: 0,
      refetchOnReconnect: false,
    },
    (verdict) => (verdict.isValid ? verdict.verification : undefined),
    (verdict) => (verdict.isValid ? '' : t(refusalKeys(verdict.code))),
  );
  return { ...confirmationValue, changedKey: 'receiver_has_changed' };
}
