import { logEvent } from '@/app/shared/analytics';

export const SellEvents = {
  View_trade: 'view_trade',
  Select_trade_source_currency: 'select_trade_source_currency',
  Select_trade_source_currency_option: 'select_trade_source_currency_option',
  Select_trade_all_balance: 'select_trade_all_balance',
  Select_trade_continue: 'select_trade_continue',
  View_trade_confirm: 'view_trade_confirm',
  Select_trade_confirm_fee_discount: 'select_trade_confirm_fee_discount',
  Select_trade_confirm_continue: 'select_trade_confirm_continue',
  Select_trade_confirm_cancel: 'select_trade_confirm_cancel',
} as const;

/** `total_fiat` is a number, so that the amounts can be added up. */
type Params = Record<string, string | number | boolean | undefined> & { total_fiat?: number };

export const trackSell = (name: string, params?: Params): void => logEvent({ segment: { name, params } });
export const trackSellView = (name: string, params?: Params): void =>
  logEvent({ segmentView: { name, params } });
