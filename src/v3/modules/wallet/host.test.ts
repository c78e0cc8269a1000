import { waitFor } from '@testing-library/react-native';
import { moneyMovement } from '@/api/actions/transactionsActions';
import { change } from '@/api/change';
import { connectApi } from '@/api/host';
import { testSandbox } from '@/api/testing/testSandbox';
import { walletHost } from './host';

const sandbox = testSandbox();

test('a press from before the phone lay away moves nothing, though the session is renewed only then', async () => {
  const showToast = jest.fn();
  connectApi({ showToast });
  sandbox.control.setTokenLifetimes({ access: 1 });
  await sandbox.signIn('argentina@zelto.test');
  const { arrived, release } = sandbox.control.hold('/api/sso/token/refresh/');
  const moving = walletHost.noteMovement(Date.now());
  await arrived;
  const now = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 8 * 3_600_000);
  release();
  expect(await moving).toBeUndefined();
  expect(showToast).toHaveBeenCalledWith('payment_not_sent');
  now.mockRestore();
});

test.each([
  ['refused', 'absent_payment_title'],
  ['done', 'earlier_payment_received'],
] as const)('who had to wait for a movement of the wallet that was %s hears that', async (ended, title) => {
  const tellOfMoney = jest.fn();
  connectApi({ tellOfMoney });
  await sandbox.signIn('argentina@zelto.test');
  const end = await walletHost.noteMovement(Date.now());
  expect(await change(moneyMovement, async () => 'sent')).toMatchObject({ ended: 'skipped' });
  end?.(ended);
  await waitFor(() => expect(tellOfMoney).toHaveBeenCalled(), { timeout: 4_000 });
  expect(tellOfMoney.mock.lastCall?.[0]).toBe(title);
});
