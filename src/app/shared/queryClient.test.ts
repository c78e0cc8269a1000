import { MutationObserver, onlineManager } from '@tanstack/react-query';
import { appQueryClient } from './queryClient';

const fail = () => Promise.reject(new Error('No network'));

afterAll(() => appQueryClient.clear());

test('without a connection loads and changes fail, and none waits to go out by itself', async () => {
  onlineManager.setOnline(false);
  await expect(appQueryClient.fetchQuery({ queryKey: ['offline'], queryFn: fail })).rejects.toThrow();
  await expect(new MutationObserver(appQueryClient, { mutationFn: fail }).mutate()).rejects.toThrow();
});
