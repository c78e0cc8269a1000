import { filterOrdersType, MyOrdersPeriodFilterEnum, OrdersStatusEnum } from '@/store/constants/tradeOrders';
import type { TradeOrder, TradePair } from '@/store/slices/zeltoTrade';
import {
  areAllStatuses,
  canBeCancelled,
  createOrdersQuery,
  joinPages,
  mainStatuses,
  noFilters,
  type OrderFilters,
  toggleStatus,
} from './ordersModel';
import { formatExecutedPercentage, getStatusTitleKey } from './orderTexts';

const { EXECUTED, OPENED, CANCELED } = OrdersStatusEnum;

test.each<[string, number, Partial<OrderFilters>, string, string]>([
  ['nothing', 1, {}, '2024-04-15', '?current_page=1&page_size=100'],
  [
    'open purchases of the last three months',
    2,
    { statuses: [OPENED], side: filterOrdersType.BUY_ORDERS, period: MyOrdersPeriodFilterEnum.THREE_MONTHS },
    '2024-04-15',
    '?current_page=2&page_size=100&status=3&status=2&type=1&start_date=2024-01-15&end_date=2024-04-15',
  ],
  [
    'every status that can be ticked',
    1,
    { statuses: mainStatuses },
    '2024-04-15',
    '?current_page=1&page_size=100&status=1&status=3&status=2&status=4',
  ],
  [
    'a pair and the month before 31 March, which starts on 3 March',
    1,
    { pair: { code: 'BTC_USDT' } as TradePair, period: MyOrdersPeriodFilterEnum.ONE_MONTH },
    '2023-03-31',
    '?current_page=1&page_size=100&pair=BTC_USDT&start_date=2023-03-03&end_date=2023-03-31',
  ],
])('the query filters by %s', (_what, page, filters, today, query) => {
  expect(createOrdersQuery(page, { ...noFilters, ...filters }, new Date(`${today}T22:00:00`))).toBe(query);
});

test('statuses keep the order in which they were chosen', () => {
  const selected = toggleStatus(toggleStatus([], EXECUTED), OPENED);
  expect(selected).toEqual([EXECUTED, OPENED]);
  expect(toggleStatus(selected, OPENED)).toEqual([EXECUTED]);
  const withoutOpen = toggleStatus(mainStatuses, OPENED);
  expect([withoutOpen, areAllStatuses(withoutOpen)]).toEqual([[EXECUTED, CANCELED], false]);
});

test('lists an order once if it is on two pages', () => {
  const page = (...ids: number[]) => ({ orders: ids.map((id) => ({ id }) as TradeOrder) });
  expect(joinPages([page(3, 2), page(2, 1)]).map(({ id }) => id)).toEqual([3, 2, 1]);
});

test('shows how much of a cancelled order was executed, although its remaining amount is 0', () => {
  const amounts = { requested_amount: 4, executed_amount: 1, remaining_amount: 0 };
  expect(formatExecutedPercentage({ ...amounts, status: CANCELED } as TradeOrder)).toBe('25,00%');
});

test('an order with an unknown status is shown as in progress and can be cancelled', () => {
  const order = { status: 9 as OrdersStatusEnum } as TradeOrder;
  expect([getStatusTitleKey(order), canBeCancelled(order)]).toEqual([
    'zeltotrade_order_detail_type_order_under_way',
    true,
  ]);
});
