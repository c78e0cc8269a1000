import { capitalize, formatUrlDeppLinking, getQueryParams } from './texts';

test.each<[string, Record<string, string>]>([
  ['?method=pix&amount=100', { method: 'pix', amount: '100' }],
  ['a+b=c%20d&a%20b=e', { 'a b': 'e' }],
  ['rate=100%', { rate: '100%' }],
  ['', {}],
])('reads the query "%s" as %j', (query, params) => {
  expect(getQueryParams(query)).toEqual(params);
});

test('capitalizes texts, and returns the part of a link after the "#"', () => {
  expect([capitalize('ana'), capitalize(5)]).toEqual(['Ana', '']);
  expect(['https://a.b/c#d/e', 'https://a.b', undefined].map(formatUrlDeppLinking)).toEqual(['d/e', '', '']);
});
