import { setI18n } from 'react-i18next';
import { connectHost, type WalletHost } from '../host';
import { getWalletToken } from './walletToken';

test.each([
  ['no answer', () => Promise.reject(new Error('offline'))],
  ['a web page', async () => ({ status: 502, headers: new Headers(), text: '<html></html>' })],
])('if the back end returns %s, only a customer who has pressed a button is told', async (_, send) => {
  const showToast = jest.fn();
  setI18n({ t: (key: string) => key } as unknown as Parameters<typeof setI18n>[0]);
  connectHost({
    showToast,
    report: () => undefined,
    loginPassword: () => '',
    whenCustomerLeaves: () => undefined,
    settings: { authentication: 'https://login.test' } as WalletHost['settings'],
    walletToken: { read: async () => undefined, obtain: (request) => request() },
    send,
  });
  expect(await getWalletToken({ isAhead: true })).toBeUndefined();
  expect(showToast).not.toHaveBeenCalled();
  // A press may share a request that was sent in advance.
  await Promise.all([getWalletToken({ isAhead: true }), getWalletToken()]);
  expect(showToast).toHaveBeenCalledTimes(1);
});
