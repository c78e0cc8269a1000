import { calculatedPorcent, formatAsPercentage, formatWithDecimals } from '@/money/market/formats';
import { OrdersSideEnum, OrdersTypeEnum } from '@/store/constants/tradeOrders';
import type { TradeOrder } from '@/store/slices/zeltoTrade';

export const isBuyOrder = ({ type }: TradeOrder): boolean => type === OrdersSideEnum.BUY;

/** Names of the order types, as keys. */
export const typeTitleKeys: Record<OrdersTypeEnum, string> = {
  [OrdersTypeEnum.LIMIT]: 'zeltotrade_type_order_limit',
  [OrdersTypeEnum.MARKET]: 'zeltotrade_type_order_market',
  [OrdersTypeEnum.STOP_LIMIT]: 'zeltotrade_type_order_stop_limit',
  [OrdersTypeEnum.TRAILING_STOP]: 'zeltotrade_type_order_trailing_stop',
};

/** "66,00%": how much of the order has been executed, in whole percent. */
export const executedPart = ({ remaining_amount, requested_amount }: TradeOrder): string =>
  formatAsPercentage(calculatedPorcent(remaining_amount, requested_amount));

/** An amount in the pair's base currency. */
export const inBase = (amount: number | string, { pair }: TradeOrder): string =>
  formatWithDecimals(amount, pair.decimal_places_base, pair.base);

/** A price or a total, in the pair's quote currency. */
export const inQuote = (amount: number | string, { pair }: TradeOrder): string =>
  formatWithDecimals(amount, pair.decimal_places_quote, pair.quote);
