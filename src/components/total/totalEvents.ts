export const SEGMENT_EVENTS_BALANCE_WIDGET = {
  SELECT_HOME_BALANCE: 'select_home_balance',
  SELECT_HOME_PNL: 'select_home_pnl',
  SELECT_BALANCE_PNL: 'select_balance_pnl',
} as const;
