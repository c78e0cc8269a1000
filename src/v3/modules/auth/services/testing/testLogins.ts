import { SessionManager } from '@/api/session/SessionManager';
import { testSandbox } from '@/api/testing/testSandbox';
import { store } from '@/store/store';
import { keepLoginAttemptUntil } from '../keepLoginAttemptUntil';
import { loginAction } from '../loginActions';
import { logout } from '../logout';
import { totpService } from '../totpService';

export const password = 'Zelto1234';

export const logIn = (username: string, more = {}) =>
  store.dispatch(loginAction({ username, password, ...more }));
const hasSession = () => SessionManager.getInstance().thereIsSession();
export const isIn = async () => [Boolean(store.getState().app.logged), await hasSession()];

/**
 * Starts a sandbox for one test file, like `testSandbox`. Each test begins logged out and without a code
 * generator.
 */
export function testLogins() {
  const sandbox = testSandbox();
  beforeEach(async () => {
    await store.dispatch(logout(true));
    totpService.removeGenerator();
  });
  // Ends the one-hour timer of `keepLoginAttemptUntil`, which would keep the test process running.
  afterAll(() => store.dispatch(keepLoginAttemptUntil(0)));
  return sandbox;
}
