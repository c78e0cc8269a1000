import { useInfiniteQuery, useQueryClient } from '@tanstack/react-query';
import { keepFirstPage, refetchFromFirstPage, useNextPage } from '@zelto/norvela';
import { useEffect } from 'react';
import { buildUrlWithParams, getOrvaneBackendBaseUrl } from '../core/addresses';
import { apiOrvane } from '../core/clients';
import { LIMIT } from '../core/constants';
import { count, type InferShape, list, record, text } from '../core/shapes';
import { useUser } from '../core/user';

/** In the order of their tags. The back end expects the keys in lower case. */
export const DAPP_CATEGORIES = [
  { key: 'ALL', labelKey: 'orvane_mobile_dapps_all' },
  { key: 'GAMES', labelKey: 'orvane_mobile_dapps_games' },
  { key: 'DEFI', labelKey: 'orvane_mobile_dapps_defi' },
  { key: 'GAMBLING', labelKey: 'orvane_mobile_dapps_gambling' },
  { key: 'EXCHANGES', labelKey: 'orvane_mobile_dapps_exchanges' },
  { key: 'COLLECTIBLES', labelKey: 'orvane_mobile_dapps_collectibles' },
  { key: 'MARKETPLACES', labelKey: 'orvane_mobile_dapps_marketplace' },
  { key: 'SOCIAL', labelKey: 'orvane_mobile_dapps_social' },
  { key: 'OTHER', labelKey: 'orvane_mobile_dapps_others' },
] as const;

export type DappCategory = (typeof DAPP_CATEGORIES)[number]['key'];

/** Applications are ranked by their usage in this period. */
const RANKING_PERIOD = '30d';

const dapp = record({ name: text, website: text }, { logo: text, description: text, categories: list(text) });
export type Dapp = InferShape<typeof dapp>;

const dappsPage = record({ total: count }, { items: list(dapp) });

interface DirectoryOptions {
  category: DappCategory;
  /** Applications per page. */
  limit?: number;
}

/** Loads a category's applications, the most used first. Each category and network has its own list. */
export function useGetDapps({ category, limit = LIMIT.DAPPS }: DirectoryOptions) {
  const { id, headers } = useUser().selectedChain;
  const cache = useQueryClient();
  const queryKey = ['dapps', id, category, limit];
  const query = useInfiniteQuery({
    queryKey,
    queryFn: async ({ pageParam: offset, signal }) => {
      const url = buildUrlWithParams(getOrvaneBackendBaseUrl('/api/dapps'), {
        limit,
        offset,
        range: RANKING_PERIOD,
        category: category === 'ALL' ? '' : category.toLowerCase(),
      });
      return (await apiOrvane.get(url, { headers, signal, shape: dappsPage })).data;
    },
    initialPageParam: 0,
    getNextPageParam: ({ items = [], total }, pages) => {
      const offset = pages.length * limit;
      return items.length > 0 && offset < total ? offset : undefined;
    },
  });
  // A list that is opened again begins with its first page.
  useEffect(
    () => () => keepFirstPage(cache, { queryKey: ['dapps', id, category, limit] }),
    [cache, id, category, limit],
  );
  const { data, error, hasNextPage } = query;
  const firstName = data?.pages[0]?.items?.[0]?.name;
  return {
    /** Undefined until the first page is loaded. Leaves out the first page if it arrives once more. */
    dapps: data?.pages.flatMap(({ items = [] }, index) =>
      index > 0 && items[0]?.name === firstName ? [] : items,
    ),
    error,
    hasMore: hasNextPage,
    nextPage: useNextPage(query),
    refresh: () => refetchFromFirstPage(cache, queryKey),
  };
}
