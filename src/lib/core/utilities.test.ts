import { plainStorage } from '@/platform/plainStorage';
import { connectTestDomain } from './testHost';
import { getStoredFlag, setStoredFlag, termsByCountry, throttle } from './utilities';

test('stores several flags in one record, and reads none from a damaged record', async () => {
  expect(await getStoredFlag('ana', 'FLAGS')).toBe(false);
  await setStoredFlag('ana', 'FLAGS');
  await setStoredFlag('eva', 'FLAGS');
  expect([await getStoredFlag('ana', 'FLAGS'), await getStoredFlag('ivo', 'FLAGS')]).toEqual([
    'true',
    undefined,
  ]);
  await plainStorage.setItem('FLAGS', '{ana');
  expect(await getStoredFlag('ana', 'FLAGS')).toBe(false);
});

test('countries without terms of their own get the Argentine ones', () => {
  connectTestDomain();
  expect(['BR', 'UY', undefined].map(termsByCountry)).toEqual([
    'https://zelto.test/br/terms/',
    'https://zelto.test/ar/terms/',
    'https://zelto.test/ar/terms/',
  ]);
});

test('runs the action once for a double tap', () => {
  jest.useFakeTimers();
  const action = jest.fn();
  const tap = throttle(action);
  tap('first');
  tap('second');
  jest.advanceTimersByTime(1000);
  tap('third');
  expect(action.mock.calls).toEqual([['first'], ['third']]);
  jest.useRealTimers();
});
