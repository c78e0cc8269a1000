export const SEGMENT_EVENTS_BALANCE_WALLET = {
  VIEW_BALANCE: 'view_balance',
  SELECT_BALANCE_TOTAL: 'select_balance_total',
  SELECT_BALANCE_WALLET: 'select_balance_wallet',
  SELECT_BALANCE_ZELTO_TRADE: 'select_balance_zeltotrade',
  SELECT_BALANCE_TRADE: 'select_balance_trade',
  SELECT_BALANCE_ORVANE: 'select_balance_orvane',
  SELECT_BALANCE_ABOUT: 'select_balance_about',
} as const;

export const SEGMENT_EVENTS_BALANCE_WALLET_LIST = {
  SELECT_BALANCE_WALLET_CURRENCY_ALL: 'select_balance_wallet_currency_all',
  SELECT_BALANCE_WALLET_DEFI_CURRENCY: 'select_balance_wallet_defi_currency',
  SELECT_BALANCE_WALLET_DEFI: 'select_balance_wallet_defi',
  SELECT_BALANCE_WALLET_TRADE: 'select_balance_wallet_trade',
  SELECT_BALANCE_WALLET_CURRENCY: 'select_balance_wallet_currency',
  VIEW_BALANCE_WALLET: 'view_balance_wallet',
  SELECT_BALANCE_WALLET_CASH_IN: 'select_balance_wallet_cash_in',
  SELECT_BALANCE_WALLET_RECEIVE: 'select_balance_wallet_receive',
} as const;
