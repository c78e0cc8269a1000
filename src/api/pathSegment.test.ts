import { store } from '@/store/store';
import { getHistoryPrices } from './actions/chartPriceActions';
import { pathSegment } from './pathSegment';
import { testSandbox } from './testing/testSandbox';

const sandbox = testSandbox();

test.each([
  ['id', 'BTC_USDT-2', 'BTC_USDT-2'],
  ['id', 42, '42'],
  ['id', '../accounts/me', undefined],
  ['id', 'BTC?days=1', undefined],
  ['id', '', undefined],
  ['text', 'ana@mail.test/x?', 'ana%40mail.test%2Fx%3F'],
  ['text', 'a..b', 'a..b'],
  ['text', '..', undefined],
  ['text', '.', undefined],
  ['text', '', undefined],
] as const)('with the shape "%s", the value %j becomes %j', (shape, value, segment) => {
  const build = () => pathSegment(value, shape);
  if (segment === undefined) expect(build).toThrow('404');
  else expect(build()).toBe(segment);
});

test('sends no request for a manipulated value, and the load fails', async () => {
  const outcome = await store.dispatch(getHistoryPrices('../../v3/accounts/me'));
  expect(outcome?.type).toBe('PRICES_REQUEST_FAILURE');
  expect(sandbox.control.requests()).toEqual([]);
});
