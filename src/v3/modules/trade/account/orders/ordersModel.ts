import { removeDuplicates } from '@/lib/core/removeDuplicates';
import {
  type FilterOrdersType,
  filterOrdersType,
  MyOrdersPeriodFilterEnum,
  OrdersStatusEnum,
} from '@/store/constants/tradeOrders';
import type { TradeOrder, TradePair } from '@/store/slices/zeltoTrade';

export interface OrderFilters {
  /** Empty for every status. */
  statuses: readonly OrdersStatusEnum[];
  side: FilterOrdersType;
  period: MyOrdersPeriodFilterEnum;
  pair: Pick<TradePair, 'code'> | null;
}

export const noFilters: OrderFilters = {
  statuses: [],
  side: filterOrdersType.ALL_ORDES,
  period: MyOrdersPeriodFilterEnum.ALL,
  pair: null,
};

const monthsOf: Record<MyOrdersPeriodFilterEnum, number> = {
  [MyOrdersPeriodFilterEnum.ALL]: 0,
  [MyOrdersPeriodFilterEnum.ONE_MONTH]: 1,
  [MyOrdersPeriodFilterEnum.THREE_MONTHS]: 3,
  [MyOrdersPeriodFilterEnum.SIX_MONTHS]: 6,
};

const pad = (value: number) => String(value).padStart(2, '0');

/** Returns the date in the phone's time zone, such as "2024-04-15". */
const formatLocalDate = (date: Date) =>
  `${date.getFullYear()}-${pad(date.getMonth() + 1)}-${pad(date.getDate())}`;

/** Open orders include partly executed ones, because the rest of those is still in the order book. */
const getMatchingStatuses = (status: OrdersStatusEnum): OrdersStatusEnum[] =>
  status === OrdersStatusEnum.OPENED ? [status, OrdersStatusEnum.PARTIAL_EXECUTED] : [status];

/**
 * Returns the query string of one page of the history. If the month in which the period starts is too short
 * for today's day, the period starts in the next month: one month before 31 March 2023 is 3 March.
 */
export function createOrdersQuery(
  page: number,
  { statuses, side, period, pair }: OrderFilters,
  now = new Date(),
): string {
  const months = monthsOf[period];
  const start = new Date(now.getFullYear(), now.getMonth() - months, now.getDate());
  return [
    `?current_page=${page}&page_size=100`,
    pair && `pair=${encodeURIComponent(pair.code)}`,
    ...statuses.flatMap(getMatchingStatuses).map((status) => `status=${status}`),
    side.typeParam && `type=${side.typeParam}`,
    months > 0 && `start_date=${formatLocalDate(start)}&end_date=${formatLocalDate(now)}`,
  ]
    .filter(Boolean)
    .join('&');
}

/** An order can be on two pages, but is listed once. */
export const joinPages = (pages: readonly { orders: readonly TradeOrder[] }[]): TradeOrder[] =>
  removeDuplicates(pages.flatMap(({ orders }) => orders));

/** Appends the status to the list, or removes it if it is there. */
export const toggleStatus = (
  statuses: readonly OrdersStatusEnum[],
  status: OrdersStatusEnum,
): OrdersStatusEnum[] =>
  statuses.includes(status) ? statuses.filter((selected) => selected !== status) : [...statuses, status];

/** The statuses that the option "All" of the filter screen selects. An empty list means the same. */
export const mainStatuses: readonly OrdersStatusEnum[] = [
  OrdersStatusEnum.EXECUTED,
  OrdersStatusEnum.OPENED,
  OrdersStatusEnum.CANCELED,
];

export const areAllStatuses = (statuses: readonly OrdersStatusEnum[]) =>
  statuses.length === 0 || statuses.length === mainStatuses.length;

/** Whether the option for a side is selected. "All" selects purchases and sales, too. */
export const isSideSelected = (selected: FilterOrdersType, side: FilterOrdersType) =>
  selected.code === side.code || selected.code === filterOrdersType.ALL_ORDES.code;

export const canBeCancelled = ({ status }: TradeOrder): boolean =>
  status !== OrdersStatusEnum.EXECUTED && status !== OrdersStatusEnum.CANCELED;
