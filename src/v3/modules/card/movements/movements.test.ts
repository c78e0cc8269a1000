import type { TFunction } from 'i18next';
import { userFormatSettings } from '@/lib/core/numberFormats';
import type { CardMovement } from './movement';
import { getMovementDetail } from './movementDetail';
import {
  CARD_MOVEMENTS_DATA_DEFAULT_FILTERS,
  CARD_MOVEMENTS_DATA_FILTERS,
  filterMovements,
  getActiveTags,
  isDefaultSelection,
  toggleTag,
} from './movementFilters';
import { getMovementRow } from './movementRow';
import { selectWithoutCashback } from './useCardTransactions';

const t = ((key: string) => key) as TFunction;
const now = new Date(2026, 4, 20, 12);

const movement = (values: Partial<CardMovement>): CardMovement => ({
  id: 1,
  type: 'standard',
  state: 'success',
  created_at: now.toISOString(),
  date: now.toISOString(),
  origin: 'Café',
  amount: '1234.5',
  local_currency: 'ARS',
  selected_currency: 'BTC',
  selected_currency_amount: '0.00123000',
  rate: '1000000',
  card_num: '7032',
  fee_percentage: 0,
  ...values,
});

beforeAll(() => {
  userFormatSettings('AR');
});

test('lists a payment once if a newer one has moved it to the next page', () => {
  const pages = [
    [movement({ id: 3 }), movement({ id: 2 })],
    [movement({ id: 2 }), movement({ id: 1 })],
  ];
  expect(selectWithoutCashback({ pages, pageParams: [0, 2] }).pages.map(({ id }) => id)).toEqual([3, 2, 1]);
});

test('lists a purchase although its cashback has the same id', () => {
  const pages = [[movement({ id: 1 }), movement({ id: 1, type: 'cashback' })]];
  expect(selectWithoutCashback({ pages, pageParams: [0] }).pages).toHaveLength(1);
});

test.each<[string, Partial<CardMovement>, (string | undefined)[]]>([
  ['a purchase', {}, ['Café', '-1.234,50 ARS', '0,00123 BTC']],
  ['a purchase in the local currency', { selected_currency: 'ARS' }, ['Café', '- 1.234,50', 'ARS']],
  [
    'a refused purchase in the local currency',
    { selected_currency: 'ARS', state: 'rejected_by_zelto' },
    ['Café', '-1.234,50 ARS', undefined],
  ],
  [
    'a purchase that the provider has refused',
    { state: 'rejected_by_provider' },
    ['Café', '-1.234,50 ARS', undefined],
  ],
  ['a cancelled purchase', { state: 'cancelled' }, ['Café', '-1.234,50 ARS', '0,00123 BTC']],
  ['a reverted purchase', { state: 'reverted' }, ['Café', '-1.234,50 ARS', '0,00123 BTC']],
  [
    'cashback',
    { type: 'cashback' },
    ['card_movements_row_transaction_type_cashback', '+ 0,00123 BTC', '1.234,50 ARS'],
  ],
  ['a cash withdrawal', { type: 'withdrawal' }, ['Café', '-1.234,50 ARS', '0,00123 BTC']],
  ['no pending purchase', { state: 'pending' }, [undefined, undefined, undefined]],
  [
    'no refused cash withdrawal',
    { type: 'withdrawal', state: 'rejected_by_zelto' },
    [undefined, undefined, undefined],
  ],
  ['no pending cashback', { type: 'cashback', state: 'pending' }, [undefined, undefined, undefined]],
  ['nothing for an unknown type', { type: 'gift' }, [undefined, undefined, undefined]],
])('the list shows %s', (_what, values, texts) => {
  const row = getMovementRow(movement(values), t);
  expect([row?.title, row?.amount, row?.secondAmount]).toEqual(texts);
  expect(getMovementDetail(movement(values), { t, getCashbackPercentage: () => 8 }) === undefined).toBe(
    row === undefined,
  );
});

test('the details show a fee and a rate only for transactions that have them', () => {
  const fee = { fee_percentage: 1, fee_amount_currency: '0.0000123', total_amount_currency: '0.0012423' };
  const detailOf = (values: Partial<CardMovement>) =>
    getMovementDetail(movement(values), { t, getCashbackPercentage: () => 8 });
  expect(detailOf(fee)).toMatchObject({
    amount: '0,00123 BTC',
    fee: { percentage: '1', amount: '0,0000123 BTC', total: '0,0012423 BTC' },
    rate: '1 BTC = 1.000.000,00 ARS',
    card: 'VISA - *7032',
  });
  expect(detailOf({})?.fee).toBeUndefined();
  expect(detailOf({ ...fee, state: 'rejected_by_zelto' })?.fee).toBeUndefined();
  expect(detailOf({ ...fee, state: 'rejected_by_provider' })?.fee).toBeUndefined();
  expect(detailOf({ selected_currency: 'ARS', state: 'cancelled' })).toMatchObject({
    title: 'zelto_card_movement_details_paid_section_title Café',
    amount: '1.234,50 ARS',
    rate: undefined,
    secondAmount: undefined,
  });
});

const press = (...titles: string[]) =>
  titles.reduce((selection, tagId) => {
    const category = CARD_MOVEMENTS_DATA_FILTERS.find(({ tags }) => tags.some((tag) => tag.tagId === tagId));
    const tag = category?.tags.find((other) => other.tagId === tagId);
    return category && tag ? toggleTag(selection, category, tag) : selection;
  }, CARD_MOVEMENTS_DATA_DEFAULT_FILTERS);

test.each<[string, string[], string[]]>([
  ['only one period at a time', ['1', '2'], ['2']],
  ['several states at once', ['8', '9'], ['8', '9']],
  ['removing the last state selects "all"', ['8', '8'], []],
  ['choosing every state selects "all"', ['8', '9', '10', '11'], []],
  ['"all" replaces the chosen states', ['8', '9', '7'], []],
])('selecting filters: %s', (_what, pressed, active) => {
  const selection = press(...pressed);
  expect(getActiveTags(selection).map(({ tagId }) => tagId)).toEqual(active);
  expect(isDefaultSelection(selection)).toBe(active.length === 0);
});

test('finds transactions that match the search and one tag of each category', () => {
  const daysAgo = (days: number) => new Date(2026, 4, 20 - days, 12).toISOString();
  const movements = [
    movement({ id: 'today' }),
    movement({ id: 'refused', state: 'rejected_by_provider', date: daysAgo(3) }),
    movement({ id: 'old', date: daysAgo(8) }),
    movement({ id: 'other shop', origin: 'Cine' }),
    movement({ id: 'virtual', card_num: '1111' }),
    movement({ id: 'cancelled', state: 'cancelled' }),
  ];
  const find = (search: string, physicalDigits: string | undefined, ...tags: string[]) =>
    filterMovements(movements, { search, filters: press(...tags), physicalDigits, now }).map(({ id }) => id);
  expect(find(' CAFE', '7032', '3', '8', '9', '14')).toEqual(['today', 'refused']);
  expect(find('', '7032', '13')).toEqual(['virtual']);
  expect(find('', undefined, '13')).toHaveLength(movements.length);
  expect(find('', undefined, '14')).toEqual([]);
});
