import {
  type FilterOrdersType,
  filterOrdersType,
  MyOrdersPeriodFilterEnum,
  type OrdersSideEnum,
  type OrdersStatusEnum,
  type OrdersTypeEnum,
  WALLETS,
  type WalletKey,
} from '../constants/tradeOrders';
import { zeltoTradeConstants } from '../constants/zeltoTradeConstants';
import { createSliceReducer, discardData } from '../slice';

/** The trading back end sends amounts and prices as numbers or as decimal strings. */
type Amount = number | string;

interface Suspension {
  start?: string;
  end?: string;
}

interface TradingStatus {
  active: boolean;
  trading_interruption_date?: string | null;
  withdrawal_interruption_date?: string | null;
}

export interface TradeNetwork {
  code: string;
  name: string;
  status: TradingStatus;
  temporary_disabled?: Suspension | null;
}

export interface TradeCurrencyInfo {
  code: string;
  name: string;
  /** URL of the picture. */
  icon?: string;
  categories: string[];
  order: number;
  is_crypto: boolean;
  decimal_places: number;
  status: TradingStatus;
  temporary_disabled?: Suspension | null;
  networks?: TradeNetwork[];
}

export interface TradePair {
  code: string;
  base: TradeCurrencyInfo;
  quote: TradeCurrencyInfo;
  decimal_places_base: number;
  decimal_places_quote: number;
  name: string;
  status: TradingStatus;
  temporary_disabled?: Suspension | null;
}

/** A pair with its prices of the last 24 hours. */
export interface PairSummary {
  pair: TradePair;
  base: string;
  quote: string;
  last_transaction_unit_price: number;
  unit_price_24h: number;
  max_price: number;
  min_price: number;
  volume_24h: number;
  usd_volume: Amount;
  conversions: { currency_code: string; volume: Amount }[];
}

export interface TradeOrder {
  id: number | string;
  code: string;
  type: OrdersSideEnum;
  subtype: OrdersTypeEnum;
  status: OrdersStatusEnum;
  pair: {
    code: string;
    base: string;
    quote: string;
    decimal_places_base: number;
    decimal_places_quote: number;
  };
  unit_price: Amount;
  requested_amount: Amount;
  executed_amount: Amount;
  remaining_amount: Amount;
  total_price: Amount;
  remaining_price: Amount;
  create_date: string;
}

/** One price level of the order book; `id` lists the users with orders at this price. */
export interface OrderBookRow {
  amount: Amount;
  price: Amount;
  id: string[];
}

/** One currency on the trading account. */
export interface TradeBalance {
  currency_code: string;
  available_amount: Amount;
  /** Held by open orders. */
  locked_amount: Amount;
  conversions: { currency_code: string; available_amount?: Amount; amount?: Amount; locked_amount: Amount }[];
  mobile_icon?: string;
  name?: string;
}

/** One currency, and whether it can move between the wallet and the trading account. */
export interface TransferBalance {
  currency: string;
  /** Decimal strings. */
  amount: string;
  wallet_amount: string;
  compatible: boolean;
  available: WalletKey[];
}

export interface TradeUserProfile {
  uuid: string;
  country: number;
  settings: { confirm_new_orders: boolean };
}

export interface FeeLevel {
  min_volume: number;
  /** Null for the last level, which has no upper bound. */
  max_volume: number | null;
  maker_fee: Amount;
  taker_fee: Amount;
}

/** What the customer has traded in the last 30 days, and the fee levels that depend on it. */
export interface ProgressiveFeesInfo {
  volume: number;
  fee_levels: FeeLevel[];
}

export interface TransferLimits {
  allowed_daily_transfers: number;
  consumed_daily_transfers: number;
}

export interface ZeltoTradeState {
  balances: TransferBalance[];
  currenciesInfoZeltoTrade: Record<string, TradeCurrencyInfo> | null;
  success?: boolean;
  fetched?: boolean;
  currenciesAmount: TradeBalance[];
  /**
   * Whether the balances of the trading account are unknown: not loaded yet, or discarded because they may
   * have changed.
   */
  loadingBalances: boolean;
  /**
   * Whether the balances of the trading account couldn't be loaded the last time. Those loaded before may
   * still be valid.
   */
  haveBalancesFailed: boolean;
  orders: TradeOrder[];
  isLoading: boolean;
  currentOrder: TradeOrder | null;
  currentPair: PairSummary | null;
  pairsInfo: { buying: OrderBookRow[]; selling: OrderBookRow[] } | null;
  /**
   * The customer's open orders of the current pair; null until they are loaded, or if they couldn't be loaded
   * again after a change.
   */
  pairOrders: TradeOrder[] | null;
  priceOrders: { firstBuyPrice: Amount; firstSellPrice: Amount };
  minimumValues: { min_quote_amount: Amount; min_base_amount: Amount } | null;
  /** Pair codes. */
  favoritePairs: string[];
  promotionalPairs: string[];
  myOrderType: FilterOrdersType;
  myOrderStatusFilter: OrdersStatusEnum[];
  filterPair: TradePair | null;
  myOrdersPeriodFilter: MyOrdersPeriodFilterEnum;
  /** Until the customer chooses one, `currency` is the translation key of "Choose currency". */
  transfer: { currency: string; origin: WalletKey; destiny: WalletKey };
  limits?: TransferLimits;
  userProfile: TradeUserProfile | null;
  feeInfo?: ProgressiveFeesInfo;
  loadingFee?: boolean;
  /** Percentages. */
  tradingFees: { maker: { fee: Amount }; taker: { fee: Amount } } | null;
  tradingViewConfig: { supported_resolutions: string[] } | null;
  networks: TradeNetwork[];
}

const initialState: ZeltoTradeState = {
  balances: [],
  currenciesInfoZeltoTrade: null,
  success: undefined,
  fetched: undefined,
  currenciesAmount: [],
  loadingBalances: true,
  haveBalancesFailed: false,
  orders: [],
  isLoading: true,
  currentOrder: null,
  currentPair: null,
  pairsInfo: null,
  pairOrders: null,
  priceOrders: { firstBuyPrice: 0, firstSellPrice: 0 },
  minimumValues: null,
  favoritePairs: [],
  promotionalPairs: [],
  myOrderType: filterOrdersType.ALL_ORDES,
  myOrderStatusFilter: [],
  filterPair: null,
  myOrdersPeriodFilter: MyOrdersPeriodFilterEnum.ALL,
  transfer: {
    currency: 'zeltotrade_transfer_choose_currency',
    origin: WALLETS.ZELTO.key,
    destiny: WALLETS.VEX_MARQ.key,
  },
  limits: undefined,
  userProfile: null,
  feeInfo: undefined,
  loadingFee: undefined,
  tradingFees: null,
  tradingViewConfig: null,
  networks: [],
};

/** The initial values of everything that belongs to the current pair. */
const { pairsInfo, pairOrders, priceOrders, minimumValues, tradingFees } = initialState;
const emptyPairData = { pairsInfo, pairOrders, priceOrders, minimumValues, tradingFees };

const setTransferField =
  (field: keyof ZeltoTradeState['transfer']) =>
  (state: ZeltoTradeState, payload: Partial<ZeltoTradeState['transfer']>): ZeltoTradeState => ({
    ...state,
    transfer: { ...state.transfer, [field]: payload[field] },
  });

export const zeltoTrade = createSliceReducer(initialState, ({ set, setFromPayload, setWithPayload }) => ({
  [zeltoTradeConstants.ZELTO_TRADE_SET_BALANCES]: setFromPayload('balances'),
  [zeltoTradeConstants.GET_CURRENCIES_ZELTO_TRADE]: (
    state,
    { currenciesData }: { currenciesData: Record<string, TradeCurrencyInfo> },
  ) => ({ ...state, currenciesInfoZeltoTrade: currenciesData, success: true, fetched: true }),
  [zeltoTradeConstants.GET_CURRENCIES_AMOUNT_ZELTO_TRADE]: setWithPayload(
    { loadingBalances: false },
    'currenciesAmount',
  ),
  [zeltoTradeConstants.SET_BALANCES_FAILED_ZELTO_TRADE]: setFromPayload('haveBalancesFailed'),
  [discardData(zeltoTradeConstants.SET_BALANCES_FAILED_ZELTO_TRADE).type]: set({
    loadingBalances: true,
    currenciesAmount: [],
  }),
  [zeltoTradeConstants.GET_ORDERS_ZELTO_TRADE]: setWithPayload({ isLoading: false }, 'orders'),
  // Dispatched when the orders couldn't be loaded.
  [zeltoTradeConstants.GET_FULL_VALIDATION_ZELTO_TRADE]: set({ isLoading: false }),
  [zeltoTradeConstants.SET_CURRENT_ORDER_ZELTO_TRADE]: setFromPayload('currentOrder'),
  [zeltoTradeConstants.SET_CURRENT_PAIR]: (
    state,
    { currentPair }: Pick<ZeltoTradeState, 'currentPair'>,
  ): ZeltoTradeState => {
    const isSamePair = currentPair?.pair.code === state.currentPair?.pair.code;
    // The prices and minimums of the previous pair must not be applied to orders of the new pair.
    return { ...state, ...(isSamePair ? {} : emptyPairData), currentPair };
  },
  [zeltoTradeConstants.SET_PAIRS_INFO]: setFromPayload('pairsInfo'),
  [zeltoTradeConstants.GET_PAIR_ORDERS]: setFromPayload('pairOrders'),
  [zeltoTradeConstants.SET_CURRENT_FIRST_BUY_AND_SELL_PRICE_ORDERS]: setFromPayload('priceOrders'),
  [zeltoTradeConstants.GET_MINIMUM_VALUES_ZELTO_TRADE]: setFromPayload('minimumValues'),
  [zeltoTradeConstants.ZELTO_TRADE_FAVORITES]: setFromPayload('favoritePairs'),
  [zeltoTradeConstants.GET_PROMOTIONAL_PAIRS]: setFromPayload('promotionalPairs'),
  [zeltoTradeConstants.SET_MY_ORDERS_TYPE_FILTERS]: setFromPayload('myOrderType'),
  [zeltoTradeConstants.SET_MY_ORDERS_STATUS_FILTERS]: setFromPayload('myOrderStatusFilter'),
  [zeltoTradeConstants.SET_MY_ORDERS_FILTER_PAIR]: setFromPayload('filterPair'),
  [zeltoTradeConstants.SET_MY_ORDERS_FILTER_PERIOD]: setFromPayload('myOrdersPeriodFilter'),
  [zeltoTradeConstants.ZELTO_TRADE_TRANSFER_SET_CURRENCY]: setTransferField('currency'),
  [zeltoTradeConstants.ZELTO_TRADE_TRANSFER_SET_ORIGIN]: setTransferField('origin'),
  [zeltoTradeConstants.ZELTO_TRADE_TRANSFER_SET_DESTINY]: setTransferField('destiny'),
  [zeltoTradeConstants.SET_TRANSFER_LIMITS]: setFromPayload('limits'),
  [zeltoTradeConstants.SET_ZELTO_TRADE_USER_PROFILE]: setFromPayload('userProfile'),
  [zeltoTradeConstants.SET_FEE_INFO]: setWithPayload({ loadingFee: false }, 'feeInfo'),
  [zeltoTradeConstants.SET_TRADING_FEES]: setFromPayload('tradingFees'),
  [zeltoTradeConstants.SET_TRADINGVIEW_CONFIG]: setFromPayload('tradingViewConfig'),
}));
