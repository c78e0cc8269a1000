import { useInfiniteQuery, useQueryClient } from '@tanstack/react-query';
import { getNftCollectionUrl } from './addresses';
import { apiOrvane } from './clients';
import { isZurChain, LIMIT } from './constants';
import { readFromStart } from './pagedLists';
import { useNextPage } from './useNextPage';
import { useUser } from './user';

/** A page of what the explorer tells about NFTs. */
export interface NftPage<Item> {
  result: Item[];
  /** Null on the last page. */
  cursor: string | null;
}

interface PagesOptions {
  /** Nothing is asked while it is missing. */
  address?: string;
  body: Record<string, string | number | undefined>;
}

/**
 * A list that the explorer gives page by page. Each request has a body of its own, so a refreshed first page asks from
 * the beginning, whatever has been loaded since.
 */
export function useExplorerPages<Item>({ address, body }: PagesOptions) {
  const cache = useQueryClient();
  const queryKey = [address, body];
  const query = useInfiniteQuery({
    queryKey,
    queryFn: async ({ pageParam, signal }) => {
      const asked = pageParam ? { ...body, cursor: pageParam } : body;
      return (await apiOrvane.post<NftPage<Item>>(address ?? '', asked, { signal })).data;
    },
    initialPageParam: '',
    getNextPageParam: ({ cursor }) => cursor || undefined,
    enabled: address !== undefined,
  });
  const { data, error, isLoading, isFetching, hasNextPage } = query;
  return {
    /** Nothing before the first page is there. */
    items: data?.pages.flatMap(({ result }) => result),
    error,
    isLoading,
    isValidating: isFetching,
    hasMore: hasNextPage,
    nextPage: useNextPage(query),
    refresh: () => readFromStart(cache, queryKey),
  };
}

export interface NftCollection {
  contract_address: string;
  name: string;
  symbol?: string;
  image_url: string[];
}

/** The collections of which the account holds something, on the selected network. */
export function useNftCollections(account?: string) {
  const { selectedChain } = useUser();
  const isKnown = account && !isZurChain(selectedChain.id);
  const { items, refresh, ...list } = useExplorerPages<NftCollection>({
    address: isKnown ? getNftCollectionUrl(selectedChain.baseUrlExplorer) : undefined,
    body: { account_address: account, limit: LIMIT.NFT_COLLECTIONS },
  });
  return {
    ...list,
    /** On a network of which the explorer tells nothing it is empty. */
    allCollections: items ?? (isZurChain(selectedChain.id) ? [] : undefined),
    triggerNfts: refresh,
  };
}
