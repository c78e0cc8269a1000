import { useQuery } from '@tanstack/react-query';
import { useTranslation } from 'react-i18next';
import { CHANGES_ANYTIME } from '@/app/shared/queryClient';
import { isNumericAmount } from '../amounts';
import { useQueryValue } from '../resources/confirmationValues';
import { getQueryState } from '../resources/resourceState';
import { getCurrencyNetworks, isSendEnabled } from './networks';
import { checkDestination, getRefusalKeys, UNRECOGNIZED_ERROR } from './verification';

const networksQuery = (currency: string) => ({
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

/** Loads the networks of a currency. During a refresh, the old ones stay. */
export function useCurrencyNetworks(currency: string) {
  const query = useQuery(networksQuery(currency));
  return { networks: query.data, state: getQueryState(query), retry: () => query.refetch() };
}

/** One network of a currency, as a confirmation value: null while coins can't be sent over the network. */
export function useSendNetworkInfo({ currency, network }: { currency: string; network: string }) {
  const { t } = useTranslation();
  const confirmationValue = useQueryValue(
    networksQuery(currency),
    (networks) => {
      const match = networks.find((entry) => entry.network.code === network && isSendEnabled(entry));
      if (!match) return null;
      // An empty fee is unknown, not 0.
      return isNumericAmount(match.fee) ? match : undefined;
    },
    () => t('send_network_fee_unknown'),
  );
  return { ...confirmationValue, changedKey: 'network_has_changed' };
}

/**
 * Checks a destination with the back end. If the destination is refused, the state is `error`, with a reason
 * for the customer.
 */
export function useSendAddressInfo({ address, network }: { address: string; network: string }) {
  const { t } = useTranslation();
  const confirmationValue = useQueryValue(
    {
      queryKey: ['destination', network, address],
      queryFn: async () => {
        const result = await checkDestination({ address, network });
        if (!result.isValid && result.code === UNRECOGNIZED_ERROR) throw new Error('Nobody has checked it');
        return result;
      },
      staleTime: 0,
      refetchOnReconnect: false,
    },
    (result) => (result.isValid ? result.verification : undefined),
    (result) => (result.isValid ? '' : t(getRefusalKeys(result.code))),
  );
  return { ...confirmationValue, changedKey: 'receiver_has_changed' };
}
