import { type AppAction, USER_RESET } from '@/store/slice';
import { store } from '@/store/store';
import { consumePairing, storePairing } from './pairing';

const signIn = (email: string) =>
  store.dispatch({ type: 'SUCCESS_GET_USER', payload: { data: { email } } } as AppAction);

test.each([
  ['is still there for the same customer after 10 minutes', 'ana@zelto.test', 'ana@zelto.test', 10, 'wc:1'],
  ['has expired after 11 minutes', 'ana@zelto.test', 'ana@zelto.test', 11, undefined],
  ["isn't given to another customer", 'ana@zelto.test', 'bruno@zelto.test', 0, undefined],
  ["isn't given to a customer who logs in after it has arrived", undefined, 'ana@zelto.test', 0, undefined],
])("a site's link to the wallet %s", async (_who, before, after, minutes, link) => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  store.dispatch({ type: USER_RESET });
  if (before) signIn(before);
  await storePairing('wc:1');
  signIn(after);
  jest.setSystemTime(Date.now() + minutes * 60_000);
  expect(await consumePairing()).toBe(link);
  expect(await consumePairing()).toBeUndefined();
  jest.useRealTimers();
});
