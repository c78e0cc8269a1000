import { type QueryClient, useQuery } from '@tanstack/react-query';
import { accountsBase, getAccount } from './addresses';
import { apiOrvane } from './clients';
import { ApiChainIds } from './constants';
import { list, record, type Shape, text } from './shapes';

export interface WalletAccount {
  address: string;
}

/** An unreadable entry makes the whole answer invalid. Left out, it would look as if there were no wallet. */
const accounts: Shape<WalletAccount[]> = (given) => {
  const read = list(record({ address: text }))(given);
  return Array.isArray(given) && read?.length === given.length ? read : undefined;
};

const accountKey = ['user_account'];

async function fetchAccounts(): Promise<WalletAccount[]> {
  const address = getAccount(accountsBase(ApiChainIds.EthereumMainnet));
  return (await apiOrvane.get(address, { shape: accounts })).data;
}

/** The customer's own address, which is the same on every network. Without one there is no wallet yet. */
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
    /** The request has failed: there may be a wallet or not. */
    isUnknown: isLoadingError,
    isLoading,
    isValidating: isFetching,
    mutate: refetch,
  };
}

/** Everybody who asks for the account hears of the new one at once. */
export const setAccounts = (cache: QueryClient, accounts: WalletAccount[]) =>
  cache.setQueryData(accountKey, accounts);

/** Asks once more, whatever is known. */
export const readAccountsAgain = (cache: QueryClient) =>
  cache.fetchQuery({ queryKey: accountKey, queryFn: fetchAccounts, staleTime: 0 });
