export const SEGMENT_EVENTS_ORDERS = { SELECT_ZELTOTRADE_ORDERS: 'select_zeltotrade_orders' } as const;

/** Analytics events for creating and cancelling an order. */
export const SEGMENT_EVENTS_TRADE_CREATE_ORDER = {
  VIEW_ZELTOTRADE_CREATE_ORDER: 'view_zeltotrade_create_order',
  SELECT_ZELTOTRADE_CREATE_ORDER_TYPE: 'select_zeltotrade_create_order_type',
  SELECT_ZELTOTRADE_CREATE_ORDER_CONTINUE: 'select_zeltotrade_create_order_continue',
  INFO: 'select_zeltotrade_create_order_info',
  SELECT_ZELTOTRADE_CREATE_ORDER_CONFIRM_CONTINUE: 'select_zeltotrade_create_order_confirm_continue',
  SELECT_ZELTOTRADE_CREATE_ORDER_CONFIRM_CANCEL: 'select_zeltotrade_create_order_confirm_cancel',
  SELECT_ZELTOTRADE_CREATE_ORDER_PERCENTAGE: 'select_zeltotrade_create_order_percentage',
  SELECT_ZELTOTRADE_ORDERS_CANCEL: 'select_zeltotrade_orders_cancel',
  SELECT_ZELTOTRADE_ORDERS_CANCEL_CONTINUE: 'select_zeltotrade_orders_cancel_continue',
  SELECT_ZELTOTRADE_ORDERS_CANCEL_BACK: 'select_zeltotrade_orders_cancel_back',
  SELECT_ZELTOTRADE_ORDERS_CANCEL_ALL: 'select_zeltotrade_orders_cancel_all',
  SELECT_ZELTOTRADE_ORDERS_CANCEL_ALL_CONTINUE: 'select_zeltotrade_orders_cancel_all_continue',
  SELECT_ZELTOTRADE_ORDERS_CANCEL_ALL_BACK: 'select_zeltotrade_orders_cancel_all_back',
  SELECT_ZELTOTRADE_CLOSE_ORDERS: 'select_zeltotrade_close_orders',
  SELECT_ZELTOTRADE_OPEN_ORDERS: 'select_zeltotrade_open_orders',
  SELECT_ZELTOTRADE_CREATE_ORDER_PAIR: 'select_zeltotrade_create_order_pair',
  SELECT_ZELTOTRADE_CREATE_ORDER_PAIR_OPTION: 'select_zeltotrade_create_order_pair_option',
  SELECT_ZELTOTRADE_ORDER_TYPE: 'SELECT_ZELTOTRADE_ORDER_TYPE',
  SELECT_ZELTOTRADE_ORDER_TYPE_OPTION: 'SELECT_ZELTOTRADE_ORDER_TYPE_OPTION',
} as const;

export const SEGMENT_EVENTS_ORDERS_DETAIL = {
  VIEW_ZELTOTRADE_ORDERS_DETAIL: 'view_zeltotrade_orders_detail',
  SELECT_ZELTOTRADE_CANCEL_ORDER_CONTINUE: 'select_zeltotrade_cancel_order_continue',
  SELECT_ZELTOTRADE_CANCEL_ORDER_CONFIRM_CONTINUE: 'select_zeltotrade_cancel_order_confirm_continue',
  SELECT_ZELTOTRADE_CANCEL_ORDER_CONFIRM_CONTINUE_SKIP: 'select_zeltotrade_cancel_order_confirm_skip',
} as const;
