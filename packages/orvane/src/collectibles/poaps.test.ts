import { getPoapRows } from './poaps';

it('groups badges by year in rows of two, even if the years are mixed up', () => {
  const poaps = [2024, 2023, 2024, 2022, 2024].map((year, index) => ({
    token_id: String(index),
    event: { id: index, year, name: '' },
  }));
  const shown = getPoapRows(poaps).map((row) =>
    'year' in row ? row.year : row.badges.map(({ token_id }) => token_id).join('+'),
  );
  expect(shown).toEqual([2022, '3', 2023, '1', 2024, '0+2', '4']);
});
