export const SEGMENT_EVENTS_TRADE_HEADER_TRANSFER = {
  VIEW_ZELTOTRADE_TRANSFER: 'view_zeltotrade_transfer',
  SELECT_ZELTOTRADE_TRANSFER_SWITCH: 'select_zeltotrade_transfer_switch',
  INFO: 'select_zeltotrade_transfer_info',
  CHOOSE_CURRENCY: 'select_zeltotrade_transfer_choose_currency',
  CONTINUE: 'select_zeltotrade_transfer_continue',
  SELECT_ZELTOTRADE_TRANSFER_USE_ALL_BALANCE: 'select_zeltotrade_transfer_use_all_balance',
  SELECT_ZELTOTRADE_TRANSFER_CURRENCY_AMOUNT: 'select_zeltotrade_transfer_currency_amount',
} as const;

export const SEGMENT_EVENTS_TRADE_HEADER_TRANSFER_CHOOSE_CURRENCY = {
  VIEW: 'view_zeltotrade_transfer_choose_currency',
  SEARCH: 'select_zeltotrade_transfer_choose_currency_search',
  CONTINUE: 'select_zeltotrade_transfer_choose_currency_continue',
  OPTION: 'select_zeltotrade_transfer_choose_currency_option',
} as const;
