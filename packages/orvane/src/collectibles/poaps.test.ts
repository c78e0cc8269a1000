import { poapRows } from './poaps';

it('puts badges under their years, two in a row, however they come', () => {
  const poaps = [2024, 2023, 2024, 2022, 2024].map((year, index) => ({
    token_id: String(index),
    event: { id: index, year, name: '' },
  }));
  const shown = poapRows(poaps).map((row) =>
    'year' in row ? row.year : row.badges.map(({ token_id }) => token_id).join('+'),
  );
  expect(shown).toEqual([2022, '3', 2023, '1', 2024, '0+2', '4']);
});
