import { type QueryClient, useQuery } from '@tanstack/react-query';
import { accountsBase, getAccount } from './addresses';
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
const accounts: Shape<WalletAccount[]> = (value) => {
  const parsed = list(record({ address: text }))(value);
  return Array.isArray(value) && parsed?.length === value.length ? parsed : undefined;
};

const accountKey = ['user_account'];

async function fetchAccounts(): Promise<WalletAccount[]> {
  const address = getAccount(accountsBase(ApiChainIds.EthereumMainnet));
  return (await apiOrvane.get(address, { shape: accounts })).data;
}

/**
 * Loads the address of the customer's wallet, which is the same on every network. A customer without an
 * address has no wallet yet.
 */
export function useGetAccount() {
  const { data, isLoadingError, isLoading, isFetching, refetch } = useQuery({
    queryKey: accountKey,
    queryFn: fetchAccounts,
    staleTime: Number.POSITIVE_INFINITY,
    // Otherwise the error screen would repeat the request just by being mounted.
    retryOnMount: false,
  });
  return {
    address: data?.[0]?.address,
    /** Whether the request has failed, so that it isn't known whether the customer has a wallet. */
    isUnknown: isLoadingError,
    isLoading,
    isValidating: isFetching,
    mutate: refetch,
  };
}

/** Stores a new account in the cache, so that all screens show it at once. */
export const setAccounts = (cache: QueryClient, accounts: WalletAccount[]) =>
  cache.setQueryData(accountKey, accounts);

/** Loads the accounts again, even if they are cached. */
export const reloadAccounts = (cache: QueryClient) =>
  cache.fetchQuery({ queryKey: accountKey, queryFn: fetchAccounts, staleTime: 0 });
