import { connectHost, type HostResponse } from '../host';
import { apiOrvane, apiPelna, RequestFailure } from './clients';

const response = (status: number, text = '{}'): HostResponse => ({ status, text, headers: new Headers() });
const send = jest.fn<Promise<HostResponse>, [string, RequestInit]>();

beforeEach(() => {
  jest.useFakeTimers();
  send.mockReset();
  connectHost({ send });
});
afterEach(() => jest.useRealTimers());

/** Returns how a request has ended after all its retries. */
async function outcome(request: Promise<unknown>) {
  const ended = request.then(
    () => 'done',
    (failure: RequestFailure) => failure.response?.status ?? 'unknown',
  );
  await jest.advanceTimersByTimeAsync(10_000);
  return ended;
}

const root = 'https://wallet.test/accounts/137/v1';

test.each([
  ['transactions', 4],
  ['estimateGas', 4],
  ['swap/quote', 4],
  ['signAndSend', 1],
  ['swap/order', 1],
  ['swap/classic', 1],
  ['poaps/claim-hash', 1],
  ['createAccount', 1],
])('while the back end responds with 504, %s is sent at most %s times', async (path, times) => {
  send.mockResolvedValue(response(504));
  expect(await outcome(apiOrvane.post(`${root}/${path}`))).toBe(504);
  expect(send).toHaveBeenCalledTimes(times);
});

test('retries a GET request after a server error, but not after a 400, no response or HTML', async () => {
  send
    .mockResolvedValueOnce(response(503))
    .mockResolvedValueOnce(response(502))
    .mockResolvedValue(response(200));
  expect(await outcome(apiOrvane.get(`${root}/accounts`))).toBe('done');
  expect(send).toHaveBeenCalledTimes(3);

  send.mockReset().mockResolvedValue(response(400));
  expect(await outcome(apiOrvane.get(`${root}/accounts`))).toBe(400);
  send.mockRejectedValue(new Error('offline'));
  expect(await outcome(apiOrvane.get(`${root}/accounts`))).toBe('unknown');
  send.mockResolvedValue(response(200, '<html>'));
  expect(await outcome(apiOrvane.get(`${root}/accounts`))).toBe('unknown');
  expect(send).toHaveBeenCalledTimes(3);
});

test('the header of a request names the same chain as its URL', async () => {
  send.mockResolvedValue(response(200));
  const chainOf = async (address: string) => {
    await apiOrvane.get(address);
    return new Headers(send.mock.lastCall?.[1].headers).get('X-Orvane-Chain-Id');
  };
  expect(await chainOf('https://wallet.test/accounts/137/v1/accounts')).toBe('137');
  expect(await chainOf('https://wallet.test/explorer/1/api/v3/balance')).toBe('1');
  expect(await chainOf('https://wallet.test/api/balances/erc20/0xA?chain_id=56&limit=20')).toBe('56');
});

test('a failure contains nothing of the request, whose body may hold a password', async () => {
  send.mockResolvedValue(response(400, '["Invalid password"]'));
  const failure: unknown = await apiPelna
    .post('https://auth.test', { password: 'Zelto1234' })
    .catch((e) => e);
  expect(failure).toBeInstanceOf(RequestFailure);
  expect(JSON.stringify(failure)).not.toContain('Zelto1234');
});
