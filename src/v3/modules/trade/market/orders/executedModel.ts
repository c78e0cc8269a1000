import type { ExecutedTrade } from '@/money/market/market';
import type { FeedMessage } from '@/money/market/WebSocketConnect';
import { OrdersSideEnum } from '@/store/constants/tradeOrders';

/** One line of the list of trades. */
export interface ExecutedRow {
  id: string;
  date: string;
  amount: number;
  price: number;
  side: OrdersSideEnum;
}

/** Converts a trade to a row. Its side is the customer's, or the taker's in trades of other customers. */
export const toExecutedRow = (
  trade: ExecutedTrade,
  userId: string | undefined,
  index: number,
): ExecutedRow => ({
  id: String(trade.id ?? index),
  date: trade.date,
  amount: trade.amount,
  price: trade.price,
  side: trade.maker_user_id === userId ? trade.maker_side : trade.taker_side,
});

/** The live feed sends a pair either as its code or as an object with a `code`. */
const getPairCode = (pair: unknown) =>
  typeof pair === 'object' && pair !== null && 'code' in pair ? pair.code : pair;

/** Returns the row of an order of this pair that was just executed completely, else undefined. */
export function parseExecutedOrder({ body }: FeedMessage, pairCode: string): ExecutedRow | undefined {
  if (body?.status !== 'executed_completely' || getPairCode(body.pair) !== pairCode) return undefined;
  return {
    id: `order ${body.id}`,
    date: String(body.updated_at),
    amount: Number(body.amount),
    price: Number(body.price),
    side: body.side === 'buy' ? OrdersSideEnum.BUY : OrdersSideEnum.SELL,
  };
}
