import { zeltoTradeConstants as types } from '@/store/constants/zeltoTradeConstants';
import type { AppAction } from '@/store/slice';
import type { ZeltoTradeState } from '@/store/slices/zeltoTrade';

/** Creates the action creator for one field of the trading slice. */
const writes =
  <Field extends keyof ZeltoTradeState>(type: string, field: Field) =>
  (value: ZeltoTradeState[Field]): AppAction => ({ type, payload: { [field]: value } });

const changesTransfer =
  <Field extends keyof ZeltoTradeState['transfer']>(type: string, field: Field) =>
  (value: ZeltoTradeState['transfer'][Field]): AppAction => ({ type, payload: { [field]: value } });

export const setTradeCurrency = changesTransfer(types.ZELTO_TRADE_TRANSFER_SET_CURRENCY, 'currency');
export const setTradeOrigin = changesTransfer(types.ZELTO_TRADE_TRANSFER_SET_ORIGIN, 'origin');
export const setTradeDestiny = changesTransfer(types.ZELTO_TRADE_TRANSFER_SET_DESTINY, 'destiny');
export const setTransferLimits = writes(types.SET_TRANSFER_LIMITS, 'limits');
/** The balances that can be moved between the wallet and the trading account. */
export const setZeltoTradeBalances = writes(types.ZELTO_TRADE_SET_BALANCES, 'balances');

export const setCurrencyHashZeltoTrade = (
  currenciesData: NonNullable<ZeltoTradeState['currenciesInfoZeltoTrade']>,
): AppAction => ({ type: types.GET_CURRENCIES_ZELTO_TRADE, payload: { currenciesData } });
/** The balances of the trading account. */
export const getCurrenciesAmount = writes(types.GET_CURRENCIES_AMOUNT_ZELTO_TRADE, 'currenciesAmount');
export const setBalancesFailed = writes(types.SET_BALANCES_FAILED_ZELTO_TRADE, 'haveBalancesFailed');
export const setZeltoTradeFavorites = writes(types.ZELTO_TRADE_FAVORITES, 'favoritePairs');
export const setPromotionalPairs = writes(types.GET_PROMOTIONAL_PAIRS, 'promotionalPairs');
export const setUserProfile = writes(types.SET_ZELTO_TRADE_USER_PROFILE, 'userProfile');

export const setCurrentPair = writes(types.SET_CURRENT_PAIR, 'currentPair');
export const setPairsInfo = writes(types.SET_PAIRS_INFO, 'pairsInfo');
export const getMinimumValuesZeltoTrade = writes(types.GET_MINIMUM_VALUES_ZELTO_TRADE, 'minimumValues');
export const setTradingFees = writes(types.SET_TRADING_FEES, 'tradingFees');
export const setProgressiveFees = writes(types.SET_FEE_INFO, 'feeInfo');
export const setCurrentFirstBuyAndSellPriceOrders = writes(
  types.SET_CURRENT_FIRST_BUY_AND_SELL_PRICE_ORDERS,
  'priceOrders',
);
export const setTradingViewConfig = writes(types.SET_TRADINGVIEW_CONFIG, 'tradingViewConfig');

export const getOrdersZeltoTrade = writes(types.GET_ORDERS_ZELTO_TRADE, 'orders');
/** Ends the loading state of the order history after it couldn't be loaded. */
export const getFullValidationZeltoTrade = (): AppAction => ({ type: types.GET_FULL_VALIDATION_ZELTO_TRADE });
export const getPairOrders = writes(types.GET_PAIR_ORDERS, 'pairOrders');
export const setCurrentOrderZeltoTrade = writes(types.SET_CURRENT_ORDER_ZELTO_TRADE, 'currentOrder');

export const setFiltersMyOrderType = writes(types.SET_MY_ORDERS_TYPE_FILTERS, 'myOrderType');
export const setFiltersMyOrderStatus = writes(types.SET_MY_ORDERS_STATUS_FILTERS, 'myOrderStatusFilter');
export const setFilterPair = writes(types.SET_MY_ORDERS_FILTER_PAIR, 'filterPair');
export const setFiltersMyOrderPeriod = writes(types.SET_MY_ORDERS_FILTER_PERIOD, 'myOrdersPeriodFilter');
