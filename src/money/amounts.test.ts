import { doubleAsterisk } from './amounts';

test('a hidden amount keeps its length', () => {
  expect(doubleAsterisk('1.234,56')).toBe('********');
});
