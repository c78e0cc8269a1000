import { USER_RESET } from '@/store/slice';
import { store } from '@/store/store';
import { keepPairing, takePairing } from './pairing';

const signIn = (email: string) => store.dispatch({ type: 'SUCCESS_GET_USER', payload: { data: { email } } });

test.each([
  ['the customer to whom it came', 'ana@zelto.test', 'ana@zelto.test', 10, 'wc:1'],
  ['the same, too late', 'ana@zelto.test', 'ana@zelto.test', 11, undefined],
  ['the next customer', 'ana@zelto.test', 'bruno@zelto.test', 0, undefined],
  ['the first customer, before whom nobody was there', undefined, 'ana@zelto.test', 0, undefined],
])("a site's link is kept 10 minutes for its customer: %s", async (_who, before, after, minutes, link) => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  store.dispatch({ type: USER_RESET });
  if (before) signIn(before);
  await keepPairing('wc:1');
  signIn(after);
  jest.setSystemTime(Date.now() + minutes * 60_000);
  expect(await takePairing()).toBe(link);
  expect(await takePairing()).toBeUndefined();
  jest.useRealTimers();
});
