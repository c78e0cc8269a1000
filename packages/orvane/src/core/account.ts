import { type QueryClient, useQuery } from '@tanstack/react-query';
import { accountsBase, getAccount } from './addresses';
import { apiOrvane } from './clients';
import { ApiChainIds } from './constants';
import { list, record, type Shape, text } from './shapes';

export interface WalletAccount {
  address: string;
}

/** One that can't be read is a wallet all the same: only an empty list leads to a new one. */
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
    // Else the screen that tells of the failure would ask again by being there.
    retryOnMount: false,
  });
  return {
    address: data?.[0]?.address,
    /** Nobody can tell whether there is a wallet. */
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
