import { useInfiniteQuery, useQueryClient } from '@tanstack/react-query';
import { refetchFromFirstPage, useNextPage } from '@zelto/norvela';
import { getNftCollectionUrl } from './addresses';
import { apiOrvane } from './clients';
import { isZurChain, LIMIT } from './constants';
import { type InferShape, list, record, type Shape, text } from './shapes';
import { useUser } from './user';

interface PagesOptions<Item> {
  /** URL of the list. Nothing is requested while it is undefined. */
  address?: string;
  body: Record<string, string | number | undefined>;
  /** Validates one entry. */
  shape: Shape<Item>;
}

/**
 * Loads a list of the explorer page by page. The cursor of a page is added to a copy of `body`, since `body`
 * itself is part of the query key and has to stay the same for all pages.
 */
export function useExplorerPages<Item>({ address, body, shape }: PagesOptions<Item>) {
  const cache = useQueryClient();
  const queryKey = [address, body];
  const query = useInfiniteQuery({
    queryKey,
    queryFn: async ({ pageParam, signal }) => {
      const pageBody = pageParam ? { ...body, cursor: pageParam } : body;
      // On the last page there is no cursor.
      const pageShape = record({ result: list(shape) }, { cursor: text });
      return (await apiOrvane.post(address ?? '', pageBody, { signal, shape: pageShape })).data;
    },
    initialPageParam: '',
    getNextPageParam: ({ result, cursor }) => (result.length > 0 && cursor) || undefined,
    enabled: address !== undefined,
  });
  const { data, error, isLoading, isFetching, hasNextPage } = query;
  return {
    /** Undefined until the first page is loaded. */
    items: data?.pages.flatMap(({ result }) => result),
    error,
    isLoading,
    isValidating: isFetching,
    hasMore: hasNextPage,
    nextPage: useNextPage(query),
    refresh: () => refetchFromFirstPage(cache, queryKey),
  };
}

/** Anyone can send an NFT to the account, so any field but the contract's address may be missing. */
const collection = record({ contract_address: text }, { name: text, symbol: text, image_url: list(text) });
export type NftCollection = InferShape<typeof collection>;

/** Loads the collections in which the account owns NFTs, on the selected network. */
export function useNftCollections(account?: string) {
  const { selectedChain } = useUser();
  const isSupported = !isZurChain(selectedChain.id);
  const { items, refresh, ...pagination } = useExplorerPages({
    address: account && isSupported ? getNftCollectionUrl(selectedChain.baseUrlExplorer) : undefined,
    body: { account_address: account, limit: LIMIT.NFT_COLLECTIONS },
    shape: collection,
  });
  return {
    ...pagination,
    /** Empty on ZurChain, which the explorer doesn't cover. */
    allCollections: items ?? (isSupported ? undefined : []),
    triggerNfts: refresh,
  };
}
