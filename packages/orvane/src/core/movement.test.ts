import { connectHost } from '../host';
import { moveAlone } from './movement';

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
