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
  expect(await moveAlone(async () => 'sent')).toBe('sent');
  const late = async () => {
    leave();
    return 'sent';
  };
  expect(await moveAlone(late)).toBeUndefined();
});
