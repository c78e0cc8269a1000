import { toDecimal } from '@zelto/core-library';
import { endpoints } from '@/api/endpoints';
import { toDecimalFields, toNumberFields } from '@/api/figures';
import { createLatestRequest } from '@/api/latest';
import { attempt } from '@/api/outcome';
import { markRequestsOutdated } from '@/api/outdatedRequests';
import { pathSegment } from '@/api/pathSegment';
import { ApiFailure } from '@/api/request/answer';
import { waitForOutcomes } from '@/api/unknownOutcome';
import { createDedupedLoad } from '@/api/userEpoch';
import { OrdersSideEnum, OrdersStatusEnum } from '@/store/constants/tradeOrders';
import { matchesStoreShape } from '@/store/matchesStoreShape';
import type { AppAction } from '@/store/slice';
import type {
  OrderBookRow,
  PairSummary,
  ProgressiveFeesInfo,
  TradeCurrencyInfo,
  TradeOrder,
  TradeUserProfile,
  TransferBalance,
  ZeltoTradeState,
} from '@/store/slices/zeltoTrade';
import type { AppThunk } from '@/store/store';
import { createFailureReporter, showTradeFailure } from './failures';
import { serviceRequest } from './serviceRequest';
import {
  getFullValidationZeltoTrade,
  getMinimumValuesZeltoTrade,
  getOrdersZeltoTrade,
  getPairOrders,
  setCurrencyHashZeltoTrade,
  setPairsInfo,
  setPromotionalPairs,
  setTradingFees,
  setTradingViewConfig,
  setUserProfile,
  setZeltoTradeBalances,
  setZeltoTradeFavorites,
} from './tradeActions';

interface Answer<Data> {
  data: Data;
}

/** Sends a GET request and returns the `data` in which the trading back end wraps nearly every response. */
export const read = async <Data>(url: string): Promise<Data> =>
  (await serviceRequest<Answer<Data>>('GET', url)).data;

export interface Telling {
  /**
   * Whether a failure is hidden from the customer, for example because they are already reading the result of
   * an order or a transfer.
   */
  isBackground?: boolean;
}

interface TradeLoad<Data> extends Telling {
  send: () => Promise<Data>;
  /** Returns the action that stores the response, or undefined if the response isn't needed any more. */
  store: (data: Data, state: ZeltoTradeState) => AppAction | undefined;
  /**
   * The pair that the response is about. If the customer has gone on to another pair, the response or failure
   * is ignored.
   */
  pairCode?: string;
  tell?: (failure: ApiFailure) => void;
}

/**
 * Loads data of the market into its slice. After a failure, the customer is told and the old data stays.
 * Resolves to whether the data was loaded.
 */
export const load =
  <Data>({
    send,
    store,
    pairCode,
    isBackground,
    tell = createFailureReporter(),
  }: TradeLoad<Data>): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const hasPairChanged = () => pairCode !== undefined && !isCurrentPair(pairCode, getState().zeltoTrade);
    const outcome = await attempt(async () => {
      const data = await send();
      if (hasPairChanged()) return true;
      const action = data === undefined ? undefined : store(data, getState().zeltoTrade);
      if (data === undefined || (action && !matchesStoreShape(getState(), action))) throw new ApiFailure();
      if (action) dispatch(action);
      return true;
    });
    const isError = outcome.status === 'refused' || outcome.status === 'unknown';
    if (isError && !isBackground && !hasPairChanged()) tell(outcome.failure);
    return outcome.status === 'done';
  };

export const isCurrentPair = (code: string, { currentPair }: ZeltoTradeState) =>
  currentPair?.pair.code === code;

// Currencies and pairs.

type CryptoMetadata = Pick<TradeCurrencyInfo, 'code' | 'categories'> & {
  assets?: { icons?: { mobile?: string } };
};

type Currencies = Record<string, TradeCurrencyInfo>;

/** Adds icons and categories to the currencies. A currency without a description stays in the list. */
function describeCurrencies(currencies: TradeCurrencyInfo[], metadata: CryptoMetadata[]): Currencies {
  const described = new Map(metadata.map((entry) => [entry.code, entry]));
  return Object.fromEntries(
    currencies.map((currency) => {
      const { assets, categories } = described.get(currency.code) ?? {};
      return [currency.code, { ...currency, icon: assets?.icons?.mobile, categories: categories ?? [] }];
    }),
  );
}

const shareCurrencies = createDedupedLoad<boolean>();

/** Loads the market's currencies once, for all its screens. */
export const loadTradeCurrencies =
  ({ isBackground }: Telling = {}): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) =>
    getState().zeltoTrade.currenciesInfoZeltoTrade !== null ||
    shareCurrencies(() =>
      dispatch(
        load({
          isBackground,
          send: () =>
            Promise.all([
              read<TradeCurrencyInfo[]>(endpoints.currenciesCountry),
              read<CryptoMetadata[]>(endpoints.cryptoMetadata),
            ]),
          store: ([currencies, metadata]) =>
            setCurrencyHashZeltoTrade(describeCurrencies(currencies, metadata)),
        }),
      ),
    );

/** A pair as the server sends it, with only the codes of its currencies. */
export type NamedPair = Omit<PairSummary, 'pair'> & {
  pair: Omit<PairSummary['pair'], 'base' | 'quote'> & { base: string; quote: string };
};

/** Loads every pair with its prices of the last 24 hours. */
export const fetchPairsSummary = (): Promise<NamedPair[]> => read(endpoints.marketSummary);

/** Returns the pair with the full data of its currencies, or undefined if one of them is unknown. */
export function describePair(summary: NamedPair, currencies: Currencies): PairSummary | undefined {
  const base = currencies[summary.pair.base];
  const quote = currencies[summary.pair.quote];
  return base && quote && { ...summary, pair: { ...summary.pair, base, quote } };
}

interface MarketCategory {
  code: string;
  name: string;
}

export const fetchCategories = (): Promise<MarketCategory[]> => read(endpoints.categoriesMarket);

// Data of one pair. A response that arrives after the customer has gone on to another pair is dropped.

export interface OrderBookLevel {
  price: number;
  /** In the base currency. */
  amount: number;
  /** Trading ids of everybody who has orders at this price. */
  users: string[];
}

export interface OrderBook {
  /** The best price first. */
  bids: OrderBookLevel[];
  asks: OrderBookLevel[];
}

const toOrderBookRow = ({ amount, price, users }: OrderBookLevel): OrderBookRow => ({
  amount,
  price,
  id: users,
});

const toPairsInfo = ({ bids, asks }: OrderBook) => ({
  buying: bids.map(toOrderBookRow),
  selling: asks.map(toOrderBookRow),
});

/** Loads the current order book. `onBook` receives it as the server has sent it. */
export const getPairsInfo = (
  pairCode: string,
  onBook?: (book: OrderBook) => void,
): AppThunk<Promise<boolean>> =>
  load({
    pairCode,
    send: () => read<OrderBook>(endpoints.marketPairsInfo(pathSegment(pairCode, 'text'))),
    store: (book) => {
      const info = setPairsInfo(toPairsInfo(book));
      onBook?.(book);
      return info;
    },
  });

export const getMinimumValues = ({ code }: { code: string }): AppThunk<Promise<boolean>> =>
  load({
    pairCode: code,
    send: () =>
      read<NonNullable<ZeltoTradeState['minimumValues']>>(
        endpoints.minimumValues({ code: encodeURIComponent(code) }),
      ),
    store: getMinimumValuesZeltoTrade,
  });

const feesRequest = createLatestRequest();

/**
 * Loads the fees for a trade of this pair and side. Quiet, because the confirmation itself says if they
 * couldn't be loaded.
 */
export const fetchTradingFees = (pairCode: string, side: OrdersSideEnum): AppThunk<Promise<boolean>> =>
  load({
    pairCode,
    isBackground: true,
    send: () =>
      feesRequest.ask(() =>
        read<NonNullable<ZeltoTradeState['tradingFees']>>(
          endpoints.tradingFees(encodeURIComponent(pairCode), String(side)),
        ),
      ),
    store: (response) => (response.isLatest ? setTradingFees(response.response) : undefined),
  });

export interface MarketPriceQuestion {
  base: string;
  quote: string;
  isBuy: boolean;
  /** What a buyer spends, in the quote currency, or how much a seller sells, in the base currency. */
  value: string;
}

/**
 * Returns the average price of one unit in a market order of this size. This request expects the quote
 * currency before the base currency.
 */
export async function fetchMarketPrice({ base, quote, isBuy, value }: MarketPriceQuestion): Promise<number> {
  const side = isBuy ? OrdersSideEnum.BUY : OrdersSideEnum.SELL;
  const query = `&${isBuy ? 'value' : 'amount'}=${toDecimal(value).toFixed()}`;
  const url = endpoints.EstimateMarketPrice(encodeURIComponent(`${quote}${base}`), String(side), query);
  return Number((await read<{ price: number | string }>(url)).price);
}

interface OrdersPage {
  orders: TradeOrder[];
}

/** The customer's open orders of a pair, partly executed ones included. */
export const getMyOpenedOrder = (pairCode: string, options?: Telling): AppThunk<Promise<boolean>> =>
  load({
    ...options,
    pairCode,
    send: () =>
      read<OrdersPage>(endpoints.myOrders(encodeURIComponent(pairCode), String(OrdersStatusEnum.OPENED), 1)),
    store: ({ orders }) => getPairOrders(orders),
  });

/** Loads the customer's open orders of all pairs, the newest first. */
export const fetchAllOpenedOrders = async (): Promise<TradeOrder[]> =>
  (await read<OrdersPage>(endpoints.allMyOpenedOrders)).orders;

export interface ExecutedTrade {
  id?: number | string;
  amount: number;
  price: number;
  date: string;
  maker_user_id: string;
  maker_side: OrdersSideEnum;
  taker_side: OrdersSideEnum;
}

/** The last trades of a pair: the customer's own, or everybody's. */
export const fetchExecutedTrades = async (pairCode: string, onlyMine: boolean): Promise<ExecutedTrade[]> => {
  const url = endpoints.myExecutedOrders(pathSegment(pairCode, 'text'), String(onlyMine));
  return (await read<Answer<ExecutedTrade[]>>(url)).data;
};

export const getTradingViewConfig = (): AppThunk<Promise<boolean>> =>
  load({
    send: () => read<NonNullable<ZeltoTradeState['tradingViewConfig']>>(endpoints.tradingViewConfig),
    store: setTradingViewConfig,
  });

// Data of the customer.

const shareProfile = createDedupedLoad<boolean>();

export const loadTradeProfile = (): AppThunk<Promise<boolean>> => (dispatch) =>
  shareProfile(() =>
    dispatch(
      load({
        send: () => read<TradeUserProfile>(endpoints.zeltoTradeUserProfile),
        store: setUserProfile,
      }),
    ),
  );

export const loadFavoritePairs = ({ isBackground }: Telling = {}): AppThunk<Promise<boolean>> =>
  load({ isBackground, send: () => read<string[]>(endpoints.favoritesPair), store: setZeltoTradeFavorites });

/** Adds a pair to the favourites or removes it, and loads the favourites again. */
export const markPair =
  (pair_code: string, isFavorite: boolean): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isDone = await dispatch(
      load({
        send: () => serviceRequest(isFavorite ? 'POST' : 'PUT', endpoints.favoritesPair, { pair_code }),
        store: () => undefined,
        tell: showTradeFailure,
      }),
    );
    if (isDone) markRequestsOutdated();
    if (!isDone || (await dispatch(loadFavoritePairs()))) return isDone;
    const others = getState().zeltoTrade.favoritePairs.filter((code) => code !== pair_code);
    dispatch(setZeltoTradeFavorites(isFavorite ? [...others, pair_code] : others));
    return true;
  };

export const loadPromotionalPairs = (country: number): AppThunk<Promise<boolean>> =>
  load({
    send: () => read<{ pairs: string[] }>(endpoints.promotionalPairs(String(country))),
    store: ({ pairs }) => setPromotionalPairs(pairs),
  });

export const fetchDistinctDevices = (): Promise<string[]> => read(endpoints.ordersDistinctDevices);

/** Loads the balances that can be moved between the wallet and the trading account. */
export const fetchBalances = (options?: Telling): AppThunk<Promise<boolean>> =>
  load({
    ...options,
    send: async () => {
      await waitForOutcomes();
      const balances = await serviceRequest<TransferBalance[]>('GET', endpoints.getZeltoTradeBalances);
      return toDecimalFields(balances, ['amount', 'wallet_amount']);
    },
    store: setZeltoTradeBalances,
  });

/** Loads the customer's latest orders, in any state. */
export const getOrderList = (options?: Telling): AppThunk<Promise<boolean>> =>
  load({
    ...options,
    send: () => read<OrdersPage>(endpoints.allMyOrders(1)),
    store: ({ orders }) => getOrdersZeltoTrade(orders),
  });

/**
 * Loads the customer's latest orders for the home screen, which shows other texts to customers who have
 * traded.
 */
export const getAllMyOrdersQX = (): AppThunk<Promise<boolean>> => async (dispatch) => {
  const isSuccess = await dispatch(getOrderList({ isBackground: true }));
  if (!isSuccess) dispatch(getFullValidationZeltoTrade());
  return isSuccess;
};

export const fetchProgressiveFees = async (): Promise<ProgressiveFeesInfo> =>
  toNumberFields(await read<ProgressiveFeesInfo>(endpoints.progressiveFees), [
    'volume',
    'min_volume',
    'max_volume',
  ]);
