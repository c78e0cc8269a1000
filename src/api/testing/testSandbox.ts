import { connectTestDomain } from '@/lib/core/testHost';
import { device } from '@/platform/device';
import { plainStorage } from '@/platform/plainStorage';
import { settings } from '@/settings';
import { storedKeys } from '@/store/constants/storedKeys';
import { USER_RESET } from '@/store/slice';
import { store } from '@/store/store';
import { createCaller, nodeFetch } from '../../../sandbox/caller';
import { type RunningSandbox, startSandbox } from '../../../sandbox/server';
import { getBalances } from '../actions/balanceActions';
import { loadBalancesTree } from '../actions/balancesTreeActions';
import { connectApi } from '../host';
import { SessionManager } from '../session/SessionManager';
import { startNewUserEpoch } from '../userEpoch';

/** Time that the test moves, while the sandbox still answers: `jest.useFakeTimers(answeringTimers)`. */
export const answeringTimers: Parameters<typeof jest.useFakeTimers>[0] = {
  doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'],
};

/**
 * For the top of a test file: the application's requests go to a sandbox of the file's own. Each test finds its world
 * as new, and nobody logged in.
 */
export function testSandbox() {
  let sandbox: RunningSandbox;

  beforeAll(async () => {
    sandbox = await startSandbox();
    globalThis.fetch = async (url, options) => {
      const response = await nodeFetch(String(url).replace(settings.sandbox, sandbox.url), options);
      return Object.defineProperty(response, 'url', { value: String(url) });
    };
  });
  // As at start-up, where what is shown of money is read again.
  beforeAll(() =>
    connectApi({
      moneyHasMoved: () =>
        Promise.all([
          store.dispatch(getBalances(true, { isQuiet: true })),
          store.dispatch(loadBalancesTree(true, { isQuiet: true })),
        ]),
    }),
  );
  // The domain library reads the same store.
  beforeAll(() => connectTestDomain({}, { getState: store.getState }));
  afterAll(() => {
    // Whatever still follows a payment ends with its customer.
    startNewUserEpoch();
    return sandbox.close();
  });
  beforeEach(async () => {
    sandbox.control.reset();
    startNewUserEpoch();
    store.dispatch({ type: USER_RESET });
    await SessionManager.getInstance().removeTokens();
    await plainStorage.removeItem(storedKeys.PAYMENTS_KEY);
  });

  return {
    /** Steers the sandbox and tells what it received. */
    get control() {
      return sandbox.control;
    },
    /** Gives the application the session of a customer whose login is plain. */
    async signIn(email: string): Promise<void> {
      const headers = { 'X-Mobile-Device-Id': await device.getDeviceId() };
      const { body } = await createCaller(sandbox.url).login(email, {}, headers);
      await SessionManager.getInstance().setTokens(body.access, body.refresh);
    },
  };
}
