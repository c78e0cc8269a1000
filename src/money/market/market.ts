import { toDecimal } from '@zelto/core-library';
import { endpoints } from '@/api/endpoints';
import { toDecimalFields, toNumberFields } from '@/api/figures';
import { createLatestRequest } from '@/api/latest';
import { attempt } from '@/api/outcome';
import { markRequestsOutdated } from '@/api/outdatedRequests';
import { pathSegment } from '@/api/pathSegment';
import { type ApiFailure, UnusableResponse } from '@/api/request/answer';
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
export const read = async <Data>(url: string): Promise<Data> => {
  const { data } = await serviceRequest<Answer<Data>>('GET', url);
  // Without the query and the pair, so that a fault of all pairs is reported once.
  if (data === undefined) throw new UnusableResponse(url.replace(/(\?|\/[\dA-Z]).*/, ''));
  return data;
};

export interface BackgroundOption {
  /**
   * Whether failures are hidden from the customer, for example because they are reading the result of an
   * order or a transfer.
   */
  isBackground?: boolean;
}

interface TradeLoad<Data> extends BackgroundOption {
  send: () => Promise<Data>;
  /** Returns the action that stores the response, or undefined if there is nothing to store. */
  store: (data: Data, state: ZeltoTradeState) => AppAction | undefined;
  /**
   * The pair that the data belongs to. If the customer has gone on to another pair, the response or failure
   * is ignored.
   */
  pairCode?: string;
  /** Shows a failure to the customer. */
  onFailure?: (failure: ApiFailure) => void;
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
    onFailure = createFailureReporter(),
  }: TradeLoad<Data>): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const hasPairChanged = () => pairCode !== undefined && !isCurrentPair(pairCode, getState().zeltoTrade);
    const outcome = await attempt(async () => {
      const data = await send();
      // `attempt` takes undefined for a refused session, so each success returns a value.
      if (hasPairChanged()) return true;
      const action = store(data, getState().zeltoTrade);
      if (!action) return true;
      if (!matchesStoreShape(getState(), action)) throw new UnusableResponse(action.type);
      dispatch(action);
      return true;
    });
    const isError = outcome.status === 'refused' || outcome.status === 'unknown';
    if (isError && !isBackground && !hasPairChanged()) onFailure(outcome.failure);
    return outcome.status === 'done';
  };

export const isCurrentPair = (code: string, { currentPair }: ZeltoTradeState) =>
  currentPair?.pair.code === code;

type CryptoMetadata = Pick<TradeCurrencyInfo, 'code' | 'categories'> & {
  assets?: { icons?: { mobile?: string } };
};

type Currencies = Record<string, TradeCurrencyInfo>;

/** Adds icons and categories to the currencies. Currencies without metadata stay in the list. */
function addMetadata(currencies: TradeCurrencyInfo[], metadata: CryptoMetadata[]): Currencies {
  const metadataByCode = new Map(metadata.map((entry) => [entry.code, entry]));
  return Object.fromEntries(
    currencies.map((currency) => {
      const { assets, categories } = metadataByCode.get(currency.code) ?? {};
      return [currency.code, { ...currency, icon: assets?.icons?.mobile, categories: categories ?? [] }];
    }),
  );
}

/** Whether any of these currencies has a category. Without metadata, none has. */
export const haveCategories = (currencies: readonly TradeCurrencyInfo[]): boolean =>
  currencies.some(({ categories }) => categories.length > 0);

const dedupeMetadataLoad = createDedupedLoad<boolean>();

/** Adds icons and categories to the market's currencies, once these are loaded. Failures aren't shown. */
const loadMetadata =
  (currenciesLoad: Promise<boolean>): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    dedupeMetadataLoad(() =>
      dispatch(
        load({
          isBackground: true,
          send: async () => {
            const metadata = await read<CryptoMetadata[]>(endpoints.cryptoMetadata);
            await currenciesLoad;
            return metadata;
          },
          store: (metadata, { currenciesInfoZeltoTrade: currencies }) =>
            currencies
              ? setCurrencyHashZeltoTrade(addMetadata(Object.values(currencies), metadata))
              : undefined,
        }),
      ),
    );

const dedupeCurrenciesLoad = createDedupedLoad<boolean>();

/**
 * Loads the market's currencies once, for all its screens. The market works without their icons and categories,
 * so these aren't waited for. If they are missing, each call requests them again.
 */
export const loadTradeCurrencies =
  ({ isBackground }: BackgroundOption = {}): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const currencies = getState().zeltoTrade.currenciesInfoZeltoTrade;
    if (currencies && haveCategories(Object.values(currencies))) return true;
    const currenciesLoad = currencies
      ? Promise.resolve(true)
      : dedupeCurrenciesLoad(() =>
          dispatch(
            load({
              isBackground,
              send: () => read<TradeCurrencyInfo[]>(endpoints.currenciesCountry),
              store: (response) => setCurrencyHashZeltoTrade(addMetadata(response, [])),
            }),
          ),
        );
    dispatch(loadMetadata(currenciesLoad));
    return currenciesLoad;
  };

/** A pair as the back end sends it, with only the codes of its currencies. */
export type PairSummaryResponse = Omit<PairSummary, 'pair'> & {
  pair: Omit<PairSummary['pair'], 'base' | 'quote'> & { base: string; quote: string };
};

/** Loads every pair with its prices of the last 24 hours. */
export const fetchPairsSummary = (): Promise<PairSummaryResponse[]> => read(endpoints.marketSummary);

/** Returns the pair with the full data of its currencies, or undefined if one of them is unknown. */
export function addCurrencyData(
  summary: PairSummaryResponse,
  currencies: Currencies,
): PairSummary | undefined {
  const base = currencies[summary.pair.base];
  const quote = currencies[summary.pair.quote];
  return base && quote && { ...summary, pair: { ...summary.pair, base, quote } };
}

interface MarketCategory {
  code: string;
  name: string;
}

export const fetchCategories = (): Promise<MarketCategory[]> => read(endpoints.categoriesMarket);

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

/** Loads the current order book. `onBook` receives the book as the back end has sent it. */
export const getPairsInfo = (
  pairCode: string,
  onBook?: (book: OrderBook) => void,
): AppThunk<Promise<boolean>> =>
  load({
    pairCode,
    send: () => read<OrderBook>(endpoints.marketPairsInfo(pathSegment(pairCode, 'text'))),
    store: (book) => {
      const action = setPairsInfo(toPairsInfo(book));
      onBook?.(book);
      return action;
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
 * Loads the fees for a trade of this pair and side. Failures are hidden, because the confirmation itself says
 * if the fees couldn't be loaded.
 */
export const fetchTradingFees = (pairCode: string, side: OrdersSideEnum): AppThunk<Promise<boolean>> =>
  load({
    pairCode,
    isBackground: true,
    send: () =>
      feesRequest.send(() =>
        read<NonNullable<ZeltoTradeState['tradingFees']>>(
          endpoints.tradingFees(encodeURIComponent(pairCode), String(side)),
        ),
      ),
    store: (result) => (result.isLatest ? setTradingFees(result.response) : undefined),
  });

export interface MarketPriceRequest {
  base: string;
  quote: string;
  isBuy: boolean;
  /** What a buyer spends, in the quote currency, or what a seller sells, in the base currency. */
  value: string;
}

/** Fetches the average price of one unit in a market order of this size. */
export async function fetchMarketPrice({ base, quote, isBuy, value }: MarketPriceRequest): Promise<number> {
  const side = isBuy ? OrdersSideEnum.BUY : OrdersSideEnum.SELL;
  const query = `&${isBuy ? 'value' : 'amount'}=${toDecimal(value).toFixed()}`;
  // Unlike other requests, this one expects the quote currency before the base currency.
  const pairCode = encodeURIComponent(`${quote}${base}`);
  const { price } = await read<{ price: number | string }>(
    endpoints.EstimateMarketPrice(pairCode, String(side), query),
  );
  return Number(price);
}

interface OrdersPage {
  orders: TradeOrder[];
}

/** Loads the customer's open orders of a pair, partly executed ones included. */
export const getMyOpenedOrder = (pairCode: string, options?: BackgroundOption): AppThunk<Promise<boolean>> =>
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

/** Fetches the last trades of a pair: the customer's own, or everybody's. */
export const fetchExecutedTrades = async (pairCode: string, onlyMine: boolean): Promise<ExecutedTrade[]> => {
  const url = endpoints.myExecutedOrders(pathSegment(pairCode, 'text'), String(onlyMine));
  return (await read<Answer<ExecutedTrade[]>>(url)).data;
};

export const getTradingViewConfig = (): AppThunk<Promise<boolean>> =>
  load({
    send: () => read<NonNullable<ZeltoTradeState['tradingViewConfig']>>(endpoints.tradingViewConfig),
    store: setTradingViewConfig,
  });

const dedupeProfileLoad = createDedupedLoad<boolean>();

export const loadTradeProfile = (): AppThunk<Promise<boolean>> => (dispatch) =>
  dedupeProfileLoad(() =>
    dispatch(
      load({
        send: () => read<TradeUserProfile>(endpoints.zeltoTradeUserProfile),
        store: setUserProfile,
      }),
    ),
  );

export const loadFavoritePairs = ({ isBackground }: BackgroundOption = {}): AppThunk<Promise<boolean>> =>
  load({ isBackground, send: () => read<string[]>(endpoints.favoritesPair), store: setZeltoTradeFavorites });

/** Adds a pair to the favourites or removes it, and loads the favourites again. */
export const setPairFavorite =
  (pair_code: string, isFavorite: boolean): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isSaved = await dispatch(
      load({
        send: () => serviceRequest(isFavorite ? 'POST' : 'PUT', endpoints.favoritesPair, { pair_code }),
        store: () => undefined,
        onFailure: showTradeFailure,
      }),
    );
    if (!isSaved) return false;
    markRequestsOutdated();
    const isReloaded = await dispatch(loadFavoritePairs());
    if (isReloaded) return true;
    // The change was saved, so it is made in the store too.
    const otherPairs = getState().zeltoTrade.favoritePairs.filter((code) => code !== pair_code);
    dispatch(setZeltoTradeFavorites(isFavorite ? [...otherPairs, pair_code] : otherPairs));
    return true;
  };

export const loadPromotionalPairs = (country: number): AppThunk<Promise<boolean>> =>
  load({
    send: () => read<{ pairs: string[] }>(endpoints.promotionalPairs(String(country))),
    store: ({ pairs }) => setPromotionalPairs(pairs),
  });

export const fetchDistinctDevices = (): Promise<string[]> => read(endpoints.ordersDistinctDevices);

/** Loads the balances that can be moved between the wallet and the trading account. */
export const fetchBalances = (options?: BackgroundOption): AppThunk<Promise<boolean>> =>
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
export const getOrderList = (options?: BackgroundOption): AppThunk<Promise<boolean>> =>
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
  // Despite its name, this action ends the loading state of the orders.
  if (!isSuccess) dispatch(getFullValidationZeltoTrade());
  return isSuccess;
};

export const fetchProgressiveFees = async (): Promise<ProgressiveFeesInfo> =>
  toNumberFields(await read<ProgressiveFeesInfo>(endpoints.progressiveFees), [
    'volume',
    'min_volume',
    'max_volume',
  ]);
