import { deliver } from './answers';
import type { WalletClient } from './client';
import type { SessionRequest } from './protocol';

test('sends a lost response again, but only while the site waits for it', async () => {
  jest.useFakeTimers();
  const request = { id: 1, params: { request: {} } } as SessionRequest;
  let waiting = [request];
  const client = { getPendingSessionRequests: () => waiting } as WalletClient;
  const send = jest.fn(async () => {
    throw new Error('No internet connection');
  });
  const isOver = jest.fn();
  deliver(client, request, send).then(isOver);
  await jest.advanceTimersByTimeAsync(5_000);
  // `deliver` resolves although the response wasn't delivered, so that the screen can close.
  expect(isOver).toHaveBeenCalled();
  expect(send).toHaveBeenCalledTimes(2);
  waiting = [];
  await jest.advanceTimersByTimeAsync(60_000);
  expect(send).toHaveBeenCalledTimes(2);
});
