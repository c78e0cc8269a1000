import { store } from '@/store/store';
import { endpoints } from '../endpoints';
import { connectApi } from '../host';
import { answeringTimers, testSandbox } from '../testing/testSandbox';
import { getUser } from './userActions';

const sandbox = testSandbox();

beforeEach(() => sandbox.signIn('mexico@zelto.test'));
afterEach(() => jest.useRealTimers());

test('loads the profile even if the permission prompt stays open for minutes', async () => {
  jest.useFakeTimers(answeringTimers);
  const identify = jest.fn();
  const requestNotificationPermission = () =>
    new Promise<boolean>((resolve) => setTimeout(() => resolve(true), 5 * 60_000));
  connectApi({ identify, requestNotificationPermission });

  const loading = store.dispatch(getUser());
  await jest.advanceTimersByTimeAsync(5 * 60_000);
  await loading;
  const { data } = store.getState().user;
  expect(data?.email).toBe('mexico@zelto.test');
  expect(identify).toHaveBeenCalledWith(data?.user_uuid, {
    email: 'mexico@zelto.test',
    country: 'MX',
    notification_permission_granted: true,
  });
});

test('loads the profile even if the permission prompt and analytics fail', async () => {
  const broken = () => {
    throw new Error('no analytics');
  };
  connectApi({ requestNotificationPermission: () => Promise.reject(new Error('unknown')), identify: broken });
  sandbox.control.failNext(endpoints.userMeUrl, 200, { user_uuid: '1', email: 'a@b.c' });
  await store.dispatch(getUser());
  expect(store.getState().user.data?.email).toBe('a@b.c');
});
