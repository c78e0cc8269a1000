import { connectHost } from '../host';
import { moveAlone } from './movement';

const walletToken = { read: async () => 'token', obtain: async () => 'token' };
beforeEach(() => connectHost({ walletToken, whenCustomerLeaves: () => undefined }));

test('notes when the button was pressed, even if the wallet token takes hours', async () => {
  const noteMovement = jest.fn(async () => undefined);
  const now = jest.spyOn(Date, 'now').mockReturnValue(0);
  const obtain = async () => {
    now.mockReturnValue(8 * 3_600_000);
    return 'token';
  };
  connectHost({ noteMovement, walletToken: { ...walletToken, obtain } });
  await moveAlone(jest.fn());
  now.mockRestore();
  expect(noteMovement).toHaveBeenCalledWith(0);
});

test('sends nothing if the customer logs out while the payment is being noted', async () => {
  let leave = () => {};
  connectHost({
    noteMovement: async () => {
      leave();
      return () => {};
    },
    whenCustomerLeaves: (end) => {
      leave = end;
    },
  });
  const send = jest.fn(async () => ({ ended: 'unknown' as const }));
  await moveAlone(send);
  expect(send).not.toHaveBeenCalled();
});

test('returns the outcome of a payment only while its customer is logged in', async () => {
  let leave = () => {};
  connectHost({
    noteMovement: async () => () => {},
    whenCustomerLeaves: (end) => {
      leave = end;
    },
  });
  const done = { ended: 'done' as const, data: 'sent' };
  expect(await moveAlone(async () => done)).toBe(done);
  const late = async () => {
    leave();
    return done;
  };
  expect(await moveAlone(late)).toBeUndefined();
});
