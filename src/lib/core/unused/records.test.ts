import { plainStorage } from '@/platform/plainStorage';
import { convertirSnakeCaseACamelCase, getStoredFlag, multiPropsFilter, setStoredFlag } from './records';

test('keeps the items that have one of the wanted values, in a single field or in a list', () => {
  const items = [
    { id: 1, type: 'BUY', tags: ['new'] },
    { id: 2, type: 'SELL', tags: ['old'] },
  ];
  expect(multiPropsFilter(items, { type: ['BUY', 'SEND'], tags: [], status: null })).toEqual([items[0]]);
  expect(multiPropsFilter(items, { tags: ['old', 'older'] })).toEqual([items[1]]);
});

test('only keys change to camel case, at any depth', () => {
  const answer = { total_fiat: 'as_is', 'bank-transfer': [{ is_on: null }] };
  expect(convertirSnakeCaseACamelCase(answer)).toEqual({
    totalFiat: 'as_is',
    'bank-transfer': [{ isOn: null }],
  });
});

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
