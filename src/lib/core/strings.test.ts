import { getInitialsByName } from './strings';

test('returns the initials of the first two names', () => {
  expect(['Ana', 'Ana Maria Perez', ''].map(getInitialsByName)).toEqual(['A', 'AM', '']);
});
