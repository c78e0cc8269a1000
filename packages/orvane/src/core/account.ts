import { type QueryClient, useQuery } from '@tanstack/react-query';
import { getAccount, getAccountsBaseUrl } from './addresses';
import { apiOrvane } from './clients';
import { ApiChainIds } from './constants';
import { list, record, type Shape, text } from './shapes';

export interface WalletAccount {
  address: string;
}

/**
 * If one entry can't be read, the whole response is invalid. Without that entry the customer would seem to
 * have no wallet.
 */
const completeAccountList: Shape<WalletAccount[]> = (value) => {
  const validAccounts = list(record({ address: text }))(value);
  const isComplete = Array.isArray(value) && validAccounts?.length === value.length;
  return isComplete ? validAccounts : undefined;
};

const accountsQueryKey = ['user_account'];

async function fetchAccounts(): Promise<WalletAccount[]> {
  const url = getAccount(getAccountsBaseUrl(ApiChainIds.EthereumMainnet));
  return (await apiOrvane.get(url, { shape: completeAccountList })).data;
}

/**
 * Loads the address of the customer's wallet, which is the same on every network. A customer without an
 * address has no wallet yet.
 */
export function useGetAccount() {
  const { data, isLoadingError, isLoading, isFetching, refetch } = useQuery({
    queryKey: accountsQueryKey,
    queryFn: fetchAccounts,
    staleTime: Number.POSITIVE_INFINITY,
    // Otherwise the error screen would repeat the request just by being mounted.
    retryOnMount: false,
  });
  return {
    address: data?.[0]?.address,
    /** The accounts couldn't be loaded, so it isn't known whether the customer has a wallet. */
    isError: isLoadingError,
    isLoading,
    isValidating: isFetching,
    mutate: refetch,
  };
}

/** Stores a new account in the cache, so that all screens show it at once. */
export const setAccounts = (cache: QueryClient, accounts: WalletAccount[]) =>
  cache.setQueryData(accountsQueryKey, accounts);

/** Loads the accounts again, even if they are cached. */
export const reloadAccounts = (cache: QueryClient) =>
  cache.fetchQuery({ queryKey: accountsQueryKey, queryFn: fetchAccounts, staleTime: 0 });
