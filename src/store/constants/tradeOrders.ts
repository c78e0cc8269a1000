/** Numeric codes of the trading back end. */
export const OrdersSideEnum = { BUY: 1, SELL: 2 } as const;
export type OrdersSideEnum = (typeof OrdersSideEnum)[keyof typeof OrdersSideEnum];

export const OrdersTypeEnum = { LIMIT: 1, MARKET: 2, STOP_LIMIT: 3, TRAILING_STOP: 4 } as const;
export type OrdersTypeEnum = (typeof OrdersTypeEnum)[keyof typeof OrdersTypeEnum];

export const OrdersStatusEnum = { EXECUTED: 1, PARTIAL_EXECUTED: 2, OPENED: 3, CANCELED: 4 } as const;
export type OrdersStatusEnum = (typeof OrdersStatusEnum)[keyof typeof OrdersStatusEnum];

/** Countries by the numbers that the trading back end gives them. */
export const CountriesEnum = {
  BRAZIL: 1,
  ARGENTINA: 2,
  CHILE: 3,
  URUGUAY: 4,
  COLOMBIA: 5,
  MEXICO: 6,
  SPAIN: 7,
} as const;
export type CountriesEnum = (typeof CountriesEnum)[keyof typeof CountriesEnum];

/** The applications from which a customer may have traded, as the trading back end names them. */
export const EnabledSliderEnum = {
  SUPERAPP_IOS: 'SUPERAPP_IOS',
  SUPERAPP_ANDROID: 'SUPERAPP_ANDROID',
} as const;

export const MyOrdersPeriodFilterEnum = { ALL: 0, SIX_MONTHS: 1, THREE_MONTHS: 2, ONE_MONTH: 3 } as const;
export type MyOrdersPeriodFilterEnum =
  (typeof MyOrdersPeriodFilterEnum)[keyof typeof MyOrdersPeriodFilterEnum];

/**
 * Filters of the order history by side. `label` is a translation key, `typeParam` the value of the query
 * parameter `type`.
 */
export const filterOrdersType = {
  ALL_ORDES: { code: null, label: 'all', typeParam: null },
  BUY_ORDERS: { code: OrdersSideEnum.BUY, label: 'zeltotrade_confirmation_order_buy', typeParam: 1 },
  SELL_ORDERS: { code: OrdersSideEnum.SELL, label: 'zeltotrade_confirmation_order_sell', typeParam: 2 },
} as const;
export type FilterOrdersType = (typeof filterOrdersType)[keyof typeof filterOrdersType];

/**
 * The two accounts of a transfer. `key` names the account in requests, and `field` is the field of a
 * `TransferBalance` with its amount.
 */
export const WALLETS = {
  VEX_MARQ: { key: 'vexmarq', field: 'amount' },
  ZELTO: { key: 'zelto', field: 'wallet_amount' },
} as const;
export type WalletKey = (typeof WALLETS)[keyof typeof WALLETS]['key'];
