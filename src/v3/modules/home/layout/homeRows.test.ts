import { getHomeRows } from './homeRows';

const Widget = () => null;
const registry: Record<string, string[]> = { activity: ['adapted'], rates: ['large', 'small'] };
const widgets = {
  isKnown: (code: string) => code in registry,
  find: (code: string, size: string) => (registry[code]?.includes(size) ? Widget : undefined),
};

/** Modules as "code/size". */
const row = (numberOfColumns: number, ...modules: string[]) => ({
  numberOfColumns,
  modules: modules.map((module) => {
    const [code = '', size = ''] = module.split('/');
    return { code, size };
  }),
});

test('drops rows with an unknown widget, and does not count them in the positions of the others', () => {
  const drawn = getHomeRows(
    [row(1, 'quessa/large'), row(1, 'activity/adapted'), row(2, 'rates/small')],
    widgets,
  );
  expect(drawn.map(({ type, size, position }) => [type, size, position])).toEqual([
    ['Single', 'adapted', 0],
    ['Double', 'small', 1],
  ]);
});

test.each([
  [
    'a row has the size of its last module, even if that has no widget',
    row(2, 'activity/adapted', 'cookie/large'),
    ['large', 1],
  ],
  ['leaves out a module that has no widget in its size', row(2, 'rates/huge', 'rates/small'), ['small', 1]],
  ['puts two widgets into one row', row(2, 'rates/small', 'rates/small'), ['small', 2]],
])('%s', (_what, laidOut, expected) => {
  const [drawn] = getHomeRows([laidOut], widgets);
  expect([drawn?.size, drawn?.cells.length]).toEqual(expected);
});

test('drops rows without a widget to show', () => {
  expect(getHomeRows([row(1, 'activity/huge'), row(1)], widgets)).toEqual([]);
});
