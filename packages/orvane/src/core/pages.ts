import { useInfiniteQuery, useQueryClient } from '@tanstack/react-query';
import { readFromStart, useNextPage } from '@zelto/norvela';
import { getNftCollectionUrl } from './addresses';
import { apiOrvane } from './clients';
import { isZurChain, LIMIT } from './constants';
import { list, record, type Shape, type Shaped, text } from './shapes';
import { useUser } from './user';

interface PagesOptions<Item> {
  /** Nothing is asked while it is missing. */
  address?: string;
  body: Record<string, string | number | undefined>;
  /** What each entry has to be. */
  shape: Shape<Item>;
}

/**
 * A list that the explorer gives page by page. Each request has a body of its own, so a refreshed first page asks from
 * the beginning, whatever has been loaded since.
 */
export function useExplorerPages<Item>({ address, body, shape }: PagesOptions<Item>) {
  const cache = useQueryClient();
  const queryKey = [address, body];
  const query = useInfiniteQuery({
    queryKey,
    queryFn: async ({ pageParam, signal }) => {
      const asked = pageParam ? { ...body, cursor: pageParam } : body;
      // On the last page there is no cursor.
      const page = record({ result: list(shape) }, { cursor: text });
      return (await apiOrvane.post(address ?? '', asked, { signal, shape: page })).data;
    },
    initialPageParam: '',
    getNextPageParam: ({ result, cursor }) => (result.length > 0 && cursor) || undefined,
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

/** Anybody can send a collectible to the account, so only the address of its contract is certain. */
const collection = record({ contract_address: text }, { name: text, symbol: text, image_url: list(text) });
export type NftCollection = Shaped<typeof collection>;

/** The collections of which the account holds something, on the selected network. */
export function useNftCollections(account?: string) {
  const { selectedChain } = useUser();
  const isKnown = account && !isZurChain(selectedChain.id);
  const { items, refresh, ...list } = useExplorerPages({
    address: isKnown ? getNftCollectionUrl(selectedChain.baseUrlExplorer) : undefined,
    body: { account_address: account, limit: LIMIT.NFT_COLLECTIONS },
    shape: collection,
  });
  return {
    ...list,
    /** On a network of which the explorer tells nothing it is empty. */
    allCollections: items ?? (isZurChain(selectedChain.id) ? [] : undefined),
    triggerNfts: refresh,
  };
}
