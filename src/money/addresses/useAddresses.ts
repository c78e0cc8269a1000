import { useQuery } from '@tanstack/react-query';
import { useTranslation } from 'react-i18next';
import { CHANGES_ANYTIME } from '@/app/shared/queryClient';
import { isAmountKnown } from '../amounts';
import { useQueryValue } from '../resources/confirmationValues';
import { stateOfQuery } from '../resources/resourceState';
import { getCurrencyNetworks, isOpenToSend } from './networks';
import { checkDestination, refusalKeys, UNRECOGNIZED } from './verification';

const networksOf = (currency: string) => ({
  queryKey: ['currencyNetworks', currency],
  queryFn: async () => {
    const answer = await getCurrencyNetworks(currency);
    if (answer.status === 'error') throw new Error('The networks could not be read');
    return answer.data;
  },
  meta: CHANGES_ANYTIME,
  // Fees change and networks close, so the data isn't cached after the screen has closed.
  gcTime: 0,
});

/** The networks of a currency. While they are loaded again, the old ones stay. */
export function useCurrencyNetworks(currency: string) {
  const query = useQuery(networksOf(currency));
  return { networks: query.data, state: stateOfQuery(query), retry: () => query.refetch() };
}

/** One network of a currency. The value is null while coins can't be sent over it. */
export function useSendNetworkInfo({ currency, network }: { currency: string; network: string }) {
  const { t } = useTranslation();
  const confirmationValue = useQueryValue(
    networksOf(currency),
    (all) => {
      const found = all.find((record) => record.network.code === network && isOpenToSend(record));
      if (!found) return null;
      // An empty fee is unknown, not 0.
      return isAmountKnown(found.fee) ? found : undefined;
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
