import { MutationObserver, onlineManager, QueryObserver } from '@tanstack/react-query';
import { appQueryClient, refreshQueries } from './queryClient';

const fail = () => Promise.reject(new Error('No network'));

afterAll(() => appQueryClient.clear());

test('without a connection queries and mutations fail at once instead of waiting to be sent later', async () => {
  onlineManager.setOnline(false);
  await expect(appQueryClient.fetchQuery({ queryKey: ['offline'], queryFn: fail })).rejects.toThrow();
  await expect(new MutationObserver(appQueryClient, { mutationFn: fail }).mutate()).rejects.toThrow();
});

test('a failed query is repeated at the next refresh, and its result is then used for a day', async () => {
  const queryFn = jest.fn().mockRejectedValueOnce(new Error('503')).mockResolvedValue('a card');
  const stop = new QueryObserver(appQueryClient, { queryKey: ['membership'], queryFn }).subscribe(
    () => undefined,
  );
  await expect(appQueryClient.fetchQuery({ queryKey: ['membership'] })).rejects.toThrow('503');
  await refreshQueries();
  expect(appQueryClient.getQueryData(['membership'])).toBe('a card');
  await refreshQueries();
  expect(queryFn).toHaveBeenCalledTimes(2);
  stop();
});
