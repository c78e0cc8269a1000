import { getCEP } from '@/api/actions/cepActions';
import { testSandbox } from '@/api/testing/testSandbox';
import * as alerts from '@/app/shared/pushAlert';
import { store } from '@/store/store';
import { showRequestFailure } from './failureMessages';

const sandbox = testSandbox();

test('shows an alert if the lookup of a postal code is refused', async () => {
  const tell = jest.spyOn(alerts, 'pushAlert');
  sandbox.control.failNext('*/ws/*', 404);
  showRequestFailure(await store.dispatch(getCEP('01310100')));
  expect(tell).toHaveBeenCalledTimes(1);
});
