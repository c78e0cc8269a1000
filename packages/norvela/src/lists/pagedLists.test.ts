import { InfiniteQueryObserver, QueryClient } from '@tanstack/react-query';
import { isShort, readFromStart, refreshAged } from './pagedLists';

it('reads a long list again from its first page, and a short one also once it has aged', async () => {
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

  await cache.refetchQueries({ predicate: isShort });
  refreshAged(cache);
  expect(asked).toEqual([]);
  await readFromStart(cache, queryKey);
  expect(asked).toEqual([0]);
  expect(observer.getCurrentResult().data?.pages).toEqual([0]);

  // A night later, though no timer has run meanwhile.
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 12 * 3_600_000);
  asked.length = 0;
  await refreshAged(cache);
  clock.mockRestore();
  expect(asked).toEqual([0]);
  stop();
  cache.clear();
});
