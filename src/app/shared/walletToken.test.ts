import { startNewUserEpoch } from '@/api/userEpoch';
import { plainStorage } from '@/platform/plainStorage';
import { secureStorage } from '@/platform/secureStorage';
import { walletToken } from './walletToken';

const KEY = '@XOrvaneToken';

beforeEach(async () => {
  await walletToken.remove();
  await plainStorage.removeItem(KEY);
});

test('a token that lies unprotected moves to secure storage', async () => {
  await plainStorage.setItem(KEY, 'old');
  const request = jest.fn();
  expect(await walletToken.obtain(request)).toBe('old');
  expect(request).not.toHaveBeenCalled();
  expect(await plainStorage.getItem(KEY)).toBeNull();
  expect(await secureStorage.getItem(KEY)).toBe('old');
});

test('a token is asked for once, and is not kept for the next customer', async () => {
  const late = async () => {
    startNewUserEpoch();
    return 'of somebody who has left';
  };
  expect(await walletToken.obtain(late)).toBeUndefined();
  expect(await walletToken.read()).toBeUndefined();
  expect(await walletToken.obtain(async () => 'new')).toBe('new');
  expect(await walletToken.obtain(late)).toBe('new');
});

test('a keychain that is locked keeps nobody from the wallet', async () => {
  const locked = () => Promise.reject(new Error('locked'));
  jest.spyOn(secureStorage, 'getItem').mockImplementationOnce(locked);
  jest.spyOn(secureStorage, 'setItem').mockImplementationOnce(locked);
  expect(await walletToken.obtain(async () => 'new')).toBe('new');
});
