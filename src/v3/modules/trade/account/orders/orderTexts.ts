import { toDecimal } from '@zelto/core-library';
import { calculatedPorcent, formatAsPercentage } from '@/money/market/formats';
import {
  MyOrdersPeriodFilterEnum,
  OrdersSideEnum,
  OrdersStatusEnum,
  OrdersTypeEnum,
} from '@/store/constants/tradeOrders';
import type { TradeOrder } from '@/store/slices/zeltoTrade';

export const isBuyOrder = ({ type }: TradeOrder): boolean => type === OrdersSideEnum.BUY;

/** The translation keys of the order types. */
export const typeTitleKeys: Record<OrdersTypeEnum, string> = {
  [OrdersTypeEnum.LIMIT]: 'zeltotrade_type_order_limit',
  [OrdersTypeEnum.MARKET]: 'zeltotrade_type_order_market',
  [OrdersTypeEnum.STOP_LIMIT]: 'zeltotrade_type_order_stop_limit',
  [OrdersTypeEnum.TRAILING_STOP]: 'zeltotrade_type_order_trailing_stop',
};

/** The translation keys of the history's periods. */
export const periodTitleKeys: Record<MyOrdersPeriodFilterEnum, string> = {
  [MyOrdersPeriodFilterEnum.ALL]: 'zeltotrade_orders_all_period',
  [MyOrdersPeriodFilterEnum.ONE_MONTH]: 'zeltotrade_orders_short_period',
  [MyOrdersPeriodFilterEnum.THREE_MONTHS]: 'zeltotrade_orders_medium_period',
  [MyOrdersPeriodFilterEnum.SIX_MONTHS]: 'zeltotrade_orders_long_period',
};

const statusTitleKeys: Partial<Record<number, string>> = {
  [OrdersStatusEnum.EXECUTED]: 'zeltotrade_order_detail_type_order_executed_order',
  [OrdersStatusEnum.PARTIAL_EXECUTED]: 'zeltotrade_order_detail_type_order_partially_executed_order',
  [OrdersStatusEnum.OPENED]: 'zeltotrade_order_detail_type_order_waiting_executed_order',
  [OrdersStatusEnum.CANCELED]: 'zeltotrade_order_detail_type_order_canceled_order',
};

/**
 * Returns the translation key of an order's status. An order with an unknown status is shown as in progress.
 */
export const getStatusTitleKey = ({ status }: TradeOrder): string =>
  statusTitleKeys[status] ?? 'zeltotrade_order_detail_type_order_under_way';

/**
 * Returns how much of an order has been executed, in whole percent: "66,00%". The remaining amount of a
 * cancelled order is always 0, so its percentage is calculated from the executed amount.
 */
export function formatExecutedPercentage(order: TradeOrder): string {
  const { status, executed_amount, remaining_amount, requested_amount } = order;
  const cancelledAmount = toDecimal(requested_amount).minus(toDecimal(executed_amount)).toFixed();
  const unexecutedAmount = status === OrdersStatusEnum.CANCELED ? cancelledAmount : remaining_amount;
  return formatAsPercentage(calculatedPorcent(unexecutedAmount, requested_amount));
}
