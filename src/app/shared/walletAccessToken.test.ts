import { emitLogout } from '@/api/userEpoch';
import { plainStorage } from '@/platform/plainStorage';
import { secureStorage } from '@/platform/secureStorage';
import { walletAccessToken } from './walletAccessToken';
import { walletSecrets } from './walletSecrets';

const KEY = '@XOrvaneToken';

beforeEach(async () => {
  await walletAccessToken.remove();
  await plainStorage.removeItem(KEY);
});

test('moves a token from plain to secure storage', async () => {
  await plainStorage.setItem(KEY, 'old');
  const request = jest.fn();
  expect(await walletAccessToken.obtain(request)).toBe('old');
  expect(request).not.toHaveBeenCalled();
  expect(await plainStorage.getItem(KEY)).toBeNull();
  expect(await secureStorage.getItem(KEY)).toBe('old');
});

test('moves the keys of connections with sites to secure storage too', async () => {
  await plainStorage.setItem('wc@2:core', 'keys');
  expect(await walletSecrets.getItem('wc@2:core')).toBe('keys');
  expect(await plainStorage.getItem('wc@2:core')).toBeNull();
  expect(await walletSecrets.getItem('wc@2:core')).toBe('keys');
});

test('requests a token once and does not keep it for the next customer', async () => {
  const late = async () => {
    emitLogout();
    return 'of somebody who has left';
  };
  expect(await walletAccessToken.obtain(late)).toBeUndefined();
  expect(await walletAccessToken.read()).toBeUndefined();
  expect(await walletAccessToken.obtain(async () => 'new')).toBe('new');
  expect(await walletAccessToken.obtain(late)).toBe('new');
});

test('requests a token if the keychain is locked', async () => {
  const locked = () => Promise.reject(new Error('locked'));
  jest.spyOn(secureStorage, 'getItem').mockImplementationOnce(locked);
  jest.spyOn(secureStorage, 'setItem').mockImplementationOnce(locked);
  expect(await walletAccessToken.obtain(async () => 'new')).toBe('new');
});
