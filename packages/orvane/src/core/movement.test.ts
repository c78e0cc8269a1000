import { connectHost } from '../host';
import { moveAlone } from './movement';

const walletToken = { read: async () => 'token', obtain: async () => 'token' };
beforeEach(() => connectHost({ walletToken, whenCustomerLeaves: () => undefined }));

test('a press is as old as it is, however long the wallet token takes', async () => {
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

test('nothing leaves for whoever has logged out while it was noted down', async () => {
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

test('how a movement has ended is told to nobody but its customer', async () => {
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
