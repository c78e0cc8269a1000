import { act, renderHook } from '@testing-library/react-native';
import { endpoints } from '@/api/endpoints';
import { connectApi } from '@/api/host';
import { answeringTimers, testSandbox } from '@/api/testing/testSandbox';
import type { PricePromise } from '@/store/slices/promise';
import { useQuote } from './useQuote';

const sandbox = testSandbox();
const path = '/api/v3/transactions/promises/';
const showToast = jest.fn();
const showAlert = jest.fn();

beforeEach(async () => {
  jest.clearAllMocks();
  connectApi({ showToast, showAlert });
  await sandbox.signIn('argentina@zelto.test');
  jest.useFakeTimers(answeringTimers);
});
afterEach(() => jest.useRealTimers());

const open = () =>
  renderHook(() =>
    useQuote<string, PricePromise>({
      key: 'PROMISE_REQUEST',
      send: (api, currency_pair) =>
        api.post(endpoints.promiseUrl, { currency_pair, alt_currency_pair: null }),
      getValidityMs: ({ expires_in }) => expires_in * 1000,
    }),
  );
type Screen = Awaited<ReturnType<typeof open>>['result'];

const asked = () => sandbox.control.requests(path).length;
const pass = (seconds: number) => act(async () => jest.advanceTimersByTimeAsync(seconds * 1000));
const turn = () => act(() => new Promise((resolve) => setImmediate(resolve)));
/** Waits for the sandbox's response without moving the fake clock. */
async function settle(screen: Screen) {
  while (screen.current.isFetching) await turn();
}
async function ask(screen: Screen, pair: string) {
  await act(async () => screen.current.fetchQuote(pair));
  await settle(screen);
}

test('ignores the response to earlier inputs, and discards the quote after an edit', async () => {
  const { result: screen } = await open();
  const hold = sandbox.control.hold(path);
  await act(async () => screen.current.fetchQuote('BTC_ARS'));
  await hold.arrived;
  await ask(screen, 'ETH_ARS');
  hold.release();
  while (!sandbox.control.requests(path).every(({ status }) => status)) await turn();
  expect(screen.current.quote?.currency_pair).toBe('ETH_ARS');

  await act(async () => screen.current.clear());
  expect(screen.current.quote).toBeUndefined();
  expect(screen.current.consumeQuote()).toBeUndefined();
});

test('discards the quote at once if the inputs change, even if there is no new quote', async () => {
  const { result: screen } = await open();
  await ask(screen, 'BTC_ARS');
  const response = sandbox.control.hold(path, { status: 503 });
  await act(async () => screen.current.fetchQuote('ETH_ARS'));
  expect(screen.current.quote).toBeUndefined();
  response.release();
  await settle(screen);
  expect(screen.current.quote).toBeUndefined();
  expect(screen.current.consumeQuote()).toBeUndefined();
});

test('an unmounted screen requests no quote, even if its trade is refused late', async () => {
  const { result: gone, unmount } = await open();
  await unmount();
  await act(async () => gone.current.fetchQuote('BTC_ARS'));
  await ask((await open()).result, 'ETH_ARS');
  expect(asked()).toBe(1);
});

test('a quote can be used only once, and not if it expired while the phone was asleep', async () => {
  const { result: screen } = await open();
  await ask(screen, 'BTC_ARS');
  jest.setSystemTime(Date.now() - 3_600_000);
  await pass(29);
  expect(asked()).toBe(1);
  jest.setSystemTime(Date.now() + 7_200_000);
  expect(screen.current.consumeQuote()).toBeUndefined();

  const old = screen.current.quote?.uuid;
  await pass(1);
  await settle(screen);
  let taken: PricePromise | undefined;
  await act(async () => {
    taken = screen.current.consumeQuote();
  });
  expect(taken?.uuid).not.toBe(old);
  expect(screen.current.consumeQuote()).toBeUndefined();
  await pass(120);
  expect(asked()).toBe(2);
});

test.each([
  ['without a response', { fault: { loss: 'drop' as const }, messages: 1 }],
  ['if quotes arrive expired', { fault: { status: 200, body: { expires_in: 0 } }, messages: 0 }],
])('%s it retries at growing intervals, repeats no message, and recovers', async (_, { fault, messages }) => {
  const { result: screen } = await open();
  jest.spyOn(Math, 'random').mockReturnValue(1);
  sandbox.control.fault(path, { times: 5, ...fault });
  await ask(screen, 'BTC_ARS');
  expect(screen.current.error).toBe('error_handler_title');
  const moments: number[] = [];
  for (let second = 1; second <= 160; second++) {
    const before = asked();
    await pass(1);
    await settle(screen);
    if (asked() > before) moments.push(second);
  }
  // The fifth retry gets a quote, which is valid for thirty seconds.
  expect(moments).toEqual([5, 15, 35, 75, 155]);
  expect(showToast).toHaveBeenCalledTimes(messages);
  expect(screen.current.error).toBeUndefined();
  expect(screen.current.quote?.currency_pair).toBe('BTC_ARS');
});
