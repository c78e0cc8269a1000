import { connectTestDomain } from '@/lib/core/testHost';
import { device } from '@/platform/device';
import { plainStorage } from '@/platform/plainStorage';
import { settings } from '@/settings';
import { storedKeys } from '@/store/constants/storedKeys';
import { USER_RESET } from '@/store/slice';
import { store } from '@/store/store';
import { type RunningSandbox, startSandbox } from '../../../sandbox/server';
import { createTestClient, nodeFetch } from '../../../sandbox/testClient';
import { createAddress } from '../../../sandbox/world/addresses';
import { getTransactions, type Transaction } from '../../../sandbox/world/transactions';
import { getBalances } from '../actions/balanceActions';
import { loadBalancesTree } from '../actions/balancesTreeActions';
import { postTransaction } from '../actions/transactionsActions';
import { connectApi } from '../host';
import { createApi } from '../request/createApi';
import { SessionManager } from '../session/SessionManager';
import { emitLogout } from '../userEpoch';

/** Options for fake timers with which the sandbox still responds: `jest.useFakeTimers(answeringTimers)`. */
export const answeringTimers: Parameters<typeof jest.useFakeTimers>[0] = {
  doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'],
};

const pendingRequests = new Set<Promise<unknown>>();
/** Whether the application has sent a request whose response hasn't arrived completely. */
export const hasPendingRequests = (): boolean => pendingRequests.size > 0;

/**
 * Starts a sandbox for one test file and sends the application's requests there. Call this at the top of the
 * file. Each test begins with new data and without a session.
 */
export function testSandbox() {
  let sandbox: RunningSandbox;

  beforeAll(async () => {
    sandbox = await startSandbox();
    globalThis.fetch = async (url, options) => {
      const promise = nodeFetch(String(url).replace(settings.sandbox, sandbox.url), options);
      const received = promise.then((result) => result.clone().arrayBuffer()).catch(() => undefined);
      pendingRequests.add(received);
      void received.then(() => pendingRequests.delete(received));
      const response = await promise;
      return Object.defineProperty(response, 'url', { value: String(url) });
    };
  });
  // Balances are read again after money has moved, as in the running application.
  beforeAll(() =>
    connectApi({
      onMoneyMoved: () =>
        Promise.all([
          store.dispatch(getBalances(true, { isBackground: true })),
          store.dispatch(loadBalancesTree(true, { isBackground: true })),
        ]),
    }),
  );
  // Lets `src/lib/core` read the same store.
  beforeAll(() => connectTestDomain({}, { getState: store.getState }));
  afterAll(() => {
    // Simulates a logout, which stops the checks that are still running after a payment.
    emitLogout();
    return sandbox.close();
  });
  beforeEach(async () => {
    sandbox.control.reset();
    emitLogout();
    store.dispatch({ type: USER_RESET });
    await SessionManager.getInstance().removeTokens();
    await plainStorage.removeItem(storedKeys.PAYMENTS_KEY);
  });

  return {
    /** Controls the sandbox and returns the requests that it has received. */
    get control() {
      return sandbox.control;
    },
    /** Connects the application to the live market. Without this, it behaves as if that were down. */
    connectTradeFeed: () =>
      jest.replaceProperty(settings, 'tradeFeed', `${sandbox.url.replace('http', 'ws')}/trade/feed`),
    /** The bodies of the requests that were sent to a path to change something, oldest first. */
    getSent: <Body = Record<string, unknown>>(path: string): Body[] =>
      sandbox.control
        .requests(path)
        .filter(({ method }) => method !== 'GET')
        .map(({ body }) => body as Body),
    /** A customer's balance, as the exchange has booked it. */
    getBalance: (email: string, currency: string) =>
      sandbox.control.world.books.balance(sandbox.control.customer(email).uuid, currency),
    /** A customer's newest transaction. */
    getLastTransaction: (email: string): Transaction | undefined =>
      getTransactions(sandbox.control.customer(email), sandbox.control.world)[0],
    /** The address at which a customer receives a coin. The memo is empty on networks that need none. */
    getAddress(email: string, currency: string, network: string): { address: string; memo: string } {
      const { customer, world } = sandbox.control;
      const { address, memo } = createAddress(customer(email), currency, network, world);
      return { address: address ?? '', memo: memo ?? '' };
    },
    /** Logs in a customer whose login needs nothing but the password. */
    async signIn(email: string): Promise<void> {
      const headers = { 'X-Mobile-Device-Id': await device.getDeviceId() };
      const { access, refresh } = await createTestClient(sandbox.url).getTokens(email, headers);
      await SessionManager.getInstance().setTokens(access, refresh);
    },
    /** Sends ZQD from the customer who is logged in to the one from Mexico, by their tag. */
    sendByTag: async (amount = '5') =>
      postTransaction(await createApi('CREATE_TRANSACTION_REQUEST'), {
        txn_type: 'SEND',
        amount,
        currency: 'ZQD',
        gateway: 'balance',
        gateway_data: { to_qz_tag: sandbox.control.customer('mexico@zelto.test').account.qz_tag, reason: '' },
      }),
  };
}
