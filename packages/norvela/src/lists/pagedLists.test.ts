import { InfiniteQueryObserver, QueryClient } from '@tanstack/react-query';
import { hasFewPages, refetchFromFirstPage, refetchStale } from './pagedLists';

it('reloads a long list only on request, from its first page, and a short list also when its data is stale', async () => {
  const cache = new QueryClient();
  const asked: number[] = [];
  const queryKey = ['list'];
  const observer = new InfiniteQueryObserver(cache, {
    queryKey,
    queryFn: async ({ pageParam }) => {
      asked.push(pageParam);
      return pageParam;
    },
    initialPageParam: 0,
    getNextPageParam: (last: number) => last + 1,
  });
  const stop = observer.subscribe(() => undefined);
  for (let page = 0; page < 5; page++) await observer.fetchNextPage();
  asked.length = 0;

  await cache.refetchQueries({ predicate: hasFewPages });
  refetchStale(cache);
  expect(asked).toEqual([]);
  await refetchFromFirstPage(cache, queryKey);
  expect(asked).toEqual([0]);
  expect(observer.getCurrentResult().data?.pages).toEqual([0]);

  // Simulates a phone that was asleep for twelve hours: the clock has moved on, but no timer has run.
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 12 * 3_600_000);
  asked.length = 0;
  await refetchStale(cache);
  clock.mockRestore();
  expect(asked).toEqual([0]);
  stop();
  cache.clear();
});
