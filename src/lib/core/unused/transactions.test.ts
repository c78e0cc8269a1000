import { TransactionGateways } from './transactions';

test('finds a gateway by its number, and the number by its gateway', () => {
  expect([TransactionGateways[8], TransactionGateways['zelto-trade']]).toEqual(['zelto-trade', 8]);
});
