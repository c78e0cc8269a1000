import { deliver, forget, isRefusedTooOften } from './answers';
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

test('a site is refused automatically if the customer has just ended ten of its requests without an answer', () => {
  const client = {
    core: { history: { delete: () => undefined } },
    engine: { signClient: { pendingRequest: { delete: async () => undefined } } },
  } as unknown as WalletClient;
  const request = { id: 1, topic: 'site' } as SessionRequest;
  for (let count = 1; count < 10; count += 1) forget(client, request);
  expect(isRefusedTooOften(request)).toBe(false);
  forget(client, request);
  expect(isRefusedTooOften(request)).toBe(true);
});
