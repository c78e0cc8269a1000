import { connectHost } from '../host';
import { sendPaymentExclusively } from './pendingPayments';

const walletToken = { read: async () => 'token', obtain: async () => 'token' };
beforeEach(() => connectHost({ walletAccessToken: walletToken, onLogout: () => undefined }));

test('stores the time of the press, even if the wallet token arrives hours later', async () => {
  const storePendingPayment = jest.fn(async () => undefined);
  const now = jest.spyOn(Date, 'now').mockReturnValue(0);
  const obtain = async () => {
    now.mockReturnValue(8 * 3_600_000);
    return 'token';
  };
  connectHost({ storePendingPayment, walletAccessToken: { ...walletToken, obtain } });
  await sendPaymentExclusively(jest.fn());
  now.mockRestore();
  expect(storePendingPayment).toHaveBeenCalledWith(0);
});

test('sends nothing if the customer logs out while the payment is being stored', async () => {
  let leave = () => {};
  connectHost({
    storePendingPayment: async () => {
      leave();
      return () => {};
    },
    onLogout: (end) => {
      leave = end;
    },
  });
  const send = jest.fn(async () => ({ status: 'unknown' as const }));
  await sendPaymentExclusively(send);
  expect(send).not.toHaveBeenCalled();
});

test('returns the outcome of a payment only while its customer is logged in', async () => {
  let leave = () => {};
  connectHost({
    storePendingPayment: async () => () => {},
    onLogout: (end) => {
      leave = end;
    },
  });
  const done = { status: 'done' as const, data: 'sent' };
  expect(await sendPaymentExclusively(async () => done)).toBe(done);
  const late = async () => {
    leave();
    return done;
  };
  expect(await sendPaymentExclusively(late)).toBeUndefined();
});
