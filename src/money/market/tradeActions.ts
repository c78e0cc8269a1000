import { zeltoTradeConstants as types } from '@/store/constants/zeltoTradeConstants';
import type { ActionType, AppAction, PayloadOf } from '@/store/slice';
import type { ZeltoTradeState } from '@/store/slices/zeltoTrade';

/** Creates the action creator for one field of the trading slice. */
const createSetter =
  <Type extends ActionType, Field extends keyof PayloadOf<Type>>(type: Type, field: Field) =>
  (value: PayloadOf<Type>[Field]) => ({ type, payload: { [field]: value } as Pick<PayloadOf<Type>, Field> });

export const setTradeCurrency = createSetter(types.ZELTO_TRADE_TRANSFER_SET_CURRENCY, 'currency');
export const setTradeOrigin = createSetter(types.ZELTO_TRADE_TRANSFER_SET_ORIGIN, 'origin');
export const setTradeDestiny = createSetter(types.ZELTO_TRADE_TRANSFER_SET_DESTINY, 'destiny');
export const setTransferLimits = createSetter(types.SET_TRANSFER_LIMITS, 'limits');
/** The balances that can be moved between the wallet and the trading account. */
export const setZeltoTradeBalances = createSetter(types.ZELTO_TRADE_SET_BALANCES, 'balances');

export const setCurrencyHashZeltoTrade = (
  currenciesData: NonNullable<ZeltoTradeState['currenciesInfoZeltoTrade']>,
): AppAction => ({ type: types.GET_CURRENCIES_ZELTO_TRADE, payload: { currenciesData } });
/** The balances of the trading account. */
export const getCurrenciesAmount = createSetter(types.GET_CURRENCIES_AMOUNT_ZELTO_TRADE, 'currenciesAmount');
export const setBalancesFailed = createSetter(types.SET_BALANCES_FAILED_ZELTO_TRADE, 'haveBalancesFailed');
export const setZeltoTradeFavorites = createSetter(types.ZELTO_TRADE_FAVORITES, 'favoritePairs');
export const setPromotionalPairs = createSetter(types.GET_PROMOTIONAL_PAIRS, 'promotionalPairs');
export const setUserProfile = createSetter(types.SET_ZELTO_TRADE_USER_PROFILE, 'userProfile');

export const setCurrentPair = createSetter(types.SET_CURRENT_PAIR, 'currentPair');
export const setPairsInfo = createSetter(types.SET_PAIRS_INFO, 'pairsInfo');
export const getMinimumValuesZeltoTrade = createSetter(types.GET_MINIMUM_VALUES_ZELTO_TRADE, 'minimumValues');
export const setTradingFees = createSetter(types.SET_TRADING_FEES, 'tradingFees');
export const setProgressiveFees = createSetter(types.SET_FEE_INFO, 'feeInfo');
export const setCurrentFirstBuyAndSellPriceOrders = createSetter(
  types.SET_CURRENT_FIRST_BUY_AND_SELL_PRICE_ORDERS,
  'priceOrders',
);
export const setTradingViewConfig = createSetter(types.SET_TRADINGVIEW_CONFIG, 'tradingViewConfig');

export const getOrdersZeltoTrade = createSetter(types.GET_ORDERS_ZELTO_TRADE, 'orders');
/** Ends the loading state of the order history after it couldn't be loaded. */
export const getFullValidationZeltoTrade = (): AppAction => ({ type: types.GET_FULL_VALIDATION_ZELTO_TRADE });
export const getPairOrders = createSetter(types.GET_PAIR_ORDERS, 'pairOrders');
export const setCurrentOrderZeltoTrade = createSetter(types.SET_CURRENT_ORDER_ZELTO_TRADE, 'currentOrder');

export const setFiltersMyOrderType = createSetter(types.SET_MY_ORDERS_TYPE_FILTERS, 'myOrderType');
export const setFiltersMyOrderStatus = createSetter(
  types.SET_MY_ORDERS_STATUS_FILTERS,
  'myOrderStatusFilter',
);
export const setFilterPair = createSetter(types.SET_MY_ORDERS_FILTER_PAIR, 'filterPair');
export const setFiltersMyOrderPeriod = createSetter(
  types.SET_MY_ORDERS_FILTER_PERIOD,
  'myOrdersPeriodFilter',
);
