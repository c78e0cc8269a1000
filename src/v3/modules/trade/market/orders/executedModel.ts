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

/** A trade as the customer has made it; of other people's trades, as whoever came to the book. */
export const readTrade = (trade: ExecutedTrade, userId: string | undefined, index: number): ExecutedRow => ({
  id: String(trade.id ?? index),
  date: trade.date,
  amount: trade.amount,
  price: trade.price,
  side: trade.maker_user_id === userId ? trade.maker_side : trade.taker_side,
});

/** The pair comes by its code, or as a record that has one. */
const codeOf = (pair: unknown) =>
  typeof pair === 'object' && pair !== null && 'code' in pair ? pair.code : pair;

/** An order of this pair that has just been executed; nothing for all other news. */
export function readNews({ body }: FeedMessage, pairCode: string): ExecutedRow | undefined {
  if (body?.status !== 'executed_completely' || codeOf(body.pair) !== pairCode) return undefined;
  return {
    id: `order ${body.id}`,
    date: String(body.updated_at),
    amount: Number(body.amount),
    price: Number(body.price),
    side: body.side === 'buy' ? OrdersSideEnum.BUY : OrdersSideEnum.SELL,
  };
}
