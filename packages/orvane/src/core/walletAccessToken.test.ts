import { setI18n } from 'react-i18next';
import { connectHost, type WalletHost } from '../host';
import { getWalletAccessToken } from './walletAccessToken';

test.each([
  ['no response', () => Promise.reject(new Error('offline'))],
  ['a web page', async () => ({ status: 502, headers: new Headers(), text: '<html></html>' })],
])('if the back end returns %s, only a customer who has pressed a button is told', async (_, send) => {
  const showToast = jest.fn();
  setI18n({ t: (key: string) => key } as unknown as Parameters<typeof setI18n>[0]);
  connectHost({
    showToast,
    report: () => undefined,
    getLoginPassword: () => '',
    onLogout: () => undefined,
    settings: { authentication: 'https://login.test' } as WalletHost['settings'],
    walletAccessToken: { read: async () => undefined, obtain: (request) => request() },
    send,
  });
  expect(await getWalletAccessToken({ isPrefetch: true })).toBeUndefined();
  expect(showToast).not.toHaveBeenCalled();
  // The customer presses a button while a request that was sent in advance is still pending.
  await Promise.all([getWalletAccessToken({ isPrefetch: true }), getWalletAccessToken()]);
  expect(showToast).toHaveBeenCalledTimes(1);
});
