import { connectApi } from '@/api/host';
import { testSandbox } from '@/api/testing/testSandbox';
import { getHomeMenu } from './menuService';

jest.mock('@/platform/remoteConfiguration', () => ({ getRemoteValueByDefault: () => 'burger' }));
const sandbox = testSandbox();

test("shows no server error if the menu can't be loaded after an unlock", async () => {
  const showGeneralError = jest.fn();
  connectApi({ showGeneralError });
  await sandbox.signIn('argentina@zelto.test');
  const path = '/api/bff/mobile/navigation/homeAB/';
  sandbox.control.failNext(path, 503);
  await getHomeMenu();
  // The request layer shows an error only after its caller has received it.
  await new Promise((resolve) => setTimeout(resolve));
  expect(sandbox.control.requests(path)).toHaveLength(1);
  expect(showGeneralError).not.toHaveBeenCalled();
});
