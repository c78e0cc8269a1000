import { InfiniteQueryObserver, QueryClient } from '@tanstack/react-query';
import { isShort, readFromStart } from './pagedLists';

it('reads a long list again from its first page, and only when it is asked to', async () => {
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
  expect(asked).toEqual([]);
  await readFromStart(cache, queryKey);
  expect(asked).toEqual([0]);
  expect(observer.getCurrentResult().data?.pages).toEqual([0]);
  stop();
  cache.clear();
});
