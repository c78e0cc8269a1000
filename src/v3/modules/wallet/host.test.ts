import { waitFor } from '@testing-library/react-native';
import { paymentChange } from '@/api/actions/transactionsActions';
import { change } from '@/api/change';
import { connectApi } from '@/api/host';
import { testSandbox } from '@/api/testing/testSandbox';
import { emitLogout } from '@/api/userEpoch';
import { plainStorage } from '@/platform/plainStorage';
import { settings } from '@/settings';
import { walletHost } from './host';

const sandbox = testSandbox();

const REFRESH = '/api/sso/token/refresh/';
const ORDER = '/orvane/accounts/1/v1/signAndSend';

test.each([
  ['', false],
  [' at a second try', true],
])(
  'sends nothing if the phone was asleep between the press and the renewal of the session%s',
  async (_, isError) => {
    sandbox.control.setTokenLifetimes({ access: 1 });
    await sandbox.signIn('argentina@zelto.test');
    if (isError) sandbox.control.failNext(REFRESH, 503);
    const { arrived, release } = sandbox.control.hold(REFRESH);
    const move = async () => {
      const end = await walletHost.storePendingPayment(Date.now());
      if (end) await walletHost.send(`${settings.sandbox}${ORDER}`, { method: 'POST', body: '{}' });
      end?.('refused');
    };
    const moving = move();
    await arrived;
    const now = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 8 * 3_600_000);
    release();
    await moving;
    now.mockRestore();
    expect(sandbox.control.requests(ORDER)).toEqual([]);
  },
);

test.each([
  ['refused', 'absent_payment_title'],
  ['done', 'earlier_wallet_payment_received'],
] as const)('tells a customer who had to wait that the wallet payment was %s', async (ended, title) => {
  const showPaymentMessage = jest.fn();
  connectApi({ showPaymentMessage });
  await sandbox.signIn('argentina@zelto.test');
  const end = await walletHost.storePendingPayment(Date.now());
  expect(await change(paymentChange, async () => 'sent')).toMatchObject({ status: 'skipped' });
  end?.(ended);
  await waitFor(() => expect(showPaymentMessage).toHaveBeenCalled(), { timeout: 4_000 });
  expect(showPaymentMessage.mock.lastCall?.[0]).toBe(title);
});

test('a wallet payment with an unknown result blocks the next one even if storage fails', async () => {
  await sandbox.signIn('argentina@zelto.test');
  jest.spyOn(plainStorage, 'getItem').mockRejectedValue(new Error('refused'));
  const end = await walletHost.storePendingPayment(Date.now());
  end?.('unknown');
  expect(end).toBeDefined();
  expect(await walletHost.storePendingPayment(Date.now())).toBeUndefined();
  emitLogout();
});
