import { useQuery, useQueryClient } from '@tanstack/react-query';
import { useTranslation } from 'react-i18next';
import { FOLLOWS_NEWS } from '@/app/shared/queryClient';
import { stateOfQuery } from '../readings/readingState';
import { agree, LONGEST } from '../readings/useAgreement';
import { getCurrencyNetworks, isFeeKnown } from './networks';
import { checkDestination } from './verification';

const networksOf = (currency: string) => ({
  queryKey: ['currencyNetworks', currency],
  queryFn: async () => {
    const answer = await getCurrencyNetworks(currency);
    if (answer.status === 'error') throw new Error('The networks could not be read');
    return answer.data;
  },
  meta: FOLLOWS_NEWS,
  // Fees and closures change: nobody begins with those of an earlier visit.
  gcTime: 0,
});

/** The networks of a currency, those of before while they are read again. */
export function useCurrencyNetworks(currency: string) {
  const query = useQuery(networksOf(currency));
  return { networks: query.data, state: stateOfQuery(query), retry: () => query.refetch() };
}

/** One network of a currency. `holds` comes before the press that agrees to its fee. */
export function useSendNetworkInfo({ currency, network }: { currency: string; network: string }) {
  const { t } = useTranslation();
  const client = useQueryClient();
  const { networks, state, retry } = useCurrencyNetworks(currency);
  const find = (all = networks) => all?.find((candidate) => candidate.network.code === network);
  const found = find();
  // An empty fee is one that nobody knows.
  const isFeeMissing = found !== undefined && !isFeeKnown(found);
  const networkInfo = isFeeMissing ? undefined : found;
  return {
    networkInfo,
    state: state === 'known' && !networkInfo ? ('failed' as const) : state,
    reason: isFeeMissing ? t('terms_not_loaded') : undefined,
    retry,
    holds: () =>
      agree(networkInfo?.fee, async () => {
        const now = await client.fetchQuery({ ...networksOf(currency), staleTime: LONGEST });
        return find(now)?.fee;
      }),
  };
}

/** What the back end says of a destination; a refused one counts as failed. */
export function useSendAddressInfo({ address, network }: { address: string; network: string }) {
  const query = useQuery({
    queryKey: ['destination', network, address],
    queryFn: () => checkDestination({ address, network }),
    staleTime: 0,
    gcTime: 0,
    refetchOnReconnect: false,
  });
  const verdict = query.isFetching ? undefined : query.data;
  const addressInfo = verdict?.isValid ? verdict.verification : undefined;
  return {
    addressInfo,
    state: stateOfQuery({ data: addressInfo, isFetching: query.isFetching }),
    retry: () => query.refetch(),
  };
}
