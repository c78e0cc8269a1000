import { currencyAppliedForFilters } from './ratesFilter';

const currencies = [
  { ticker: 'BTC', name: 'Bitcoin', categories: ['layer_1'], is_favorite: true },
  { ticker: 'ETH', name: 'Ethereum', categories: ['layer_1', 'defi'], is_favorite: false },
  { ticker: 'ZQD', name: 'Fenmora', categories: ['stables'], is_favorite: true },
];

test.each([
  ['all', '', 'BTC ETH ZQD'],
  ['all', 'BIT', 'BTC'],
  ['all', 'eth', 'ETH'],
  ['FAVORITES', '', 'BTC ZQD'],
  ['FAVORITES', 'fen', 'ZQD'],
  ['layer_1', '', 'BTC ETH'],
  ['defi', 'btc', ''],
])('with the tag "%s" the search "%s" finds "%s"', (selectedTag, search, found) => {
  const shown = currencies.filter((currency) => currencyAppliedForFilters(currency, { selectedTag, search }));
  expect(shown.map(({ ticker }) => ticker).join(' ')).toBe(found);
});
