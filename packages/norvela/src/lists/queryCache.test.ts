import { QueryClient, QueryObserver } from '@tanstack/react-query';
import { refetchStale } from './pagedLists';
import { createQueryCache, isBackingOff, pollEvery, refetchChanged, resetQueryBackoff } from './queryCache';

const client = new QueryClient({
  queryCache: createQueryCache(),
  defaultOptions: { queries: { retry: false } },
});
const queryKey = ['accounts'];
const queryFn = jest.fn().mockResolvedValue('old');
const observer = new QueryObserver(client, { queryKey, queryFn, staleTime: 0 });
const look = () => refetchStale(client, { predicate: (query) => !isBackingOff(query) });
const shown = () => observer.getCurrentResult().data;
const stop = observer.subscribe(() => undefined);
afterAll(() => {
  stop();
  client.clear();
});

test('after a failed reload, removes data that the customer has changed and keeps all other data', async () => {
  queryFn.mockResolvedValueOnce('old').mockRejectedValueOnce(new Error('503'));
  await observer.refetch();
  await client.invalidateQueries();
  expect(shown()).toBe('old');

  // A request from before the change is still running, and its response comes late.
  const late = Promise.withResolvers<string>();
  queryFn.mockReturnValueOnce(late.promise).mockRejectedValueOnce(new Error('503'));
  observer.refetch();
  const renewed = refetchChanged(client, { queryKey });
  late.resolve('old');
  await renewed;
  expect(shown()).toBeUndefined();
  queryFn.mockResolvedValueOnce('new');
  await observer.refetch();
  expect(shown()).toBe('new');
});

test('repeats failing requests less and less often, until the customer comes back', async () => {
  queryFn.mockReset().mockRejectedValue(new Error('503'));
  let now = Date.now();
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => now);
  for (let second = 0; second < 600; second += 10) {
    now += 10_000;
    await look();
  }
  const asked = queryFn.mock.calls.length;
  expect(asked).toBeLessThan(16);
  resetQueryBackoff(client);
  await look();
  expect(queryFn).toHaveBeenCalledTimes(asked + 1);
  expect(shown()).toBe('new');
  clock.mockRestore();
});

test('polls less and less often while requests fail, and at the normal rate after a response', async () => {
  jest.useFakeTimers();
  queryFn.mockReset().mockRejectedValue(new Error('503'));
  const clock = new QueryObserver(client, {
    queryKey: ['fee'],
    queryFn,
    refetchInterval: pollEvery(10_000),
  });
  const stopClock = clock.subscribe(() => undefined);
  await jest.advanceTimersByTimeAsync(600_000);
  expect(queryFn.mock.calls.length).toBeLessThan(16);
  queryFn.mockResolvedValue('new');
  await jest.advanceTimersByTimeAsync(120_000);
  queryFn.mockClear();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(queryFn).toHaveBeenCalledTimes(6);
  stopClock();
  jest.useRealTimers();
});
