import { logEvent } from '@/app/shared/analytics';

export const SwapTransactionEvents = {
  View_trade: 'view_trade',
  Select_trade_all_balance: 'select_trade_all_balance',
  Select_trade_source_currency: 'select_trade_source_currency',
  Select_trade_destination_currency: 'select_trade_destination_currency',
  Select_trade_preview: 'select_trade_preview',
  Select_trade_source_currency_option_continue: 'select_trade_source_currency_option_continue',
  Select_trade_destination_currency_option_continue: 'select_trade_destination_currency_option_continue',
  Select_trade_confirm_continue: 'select_trade_confirm_continue',
} as const;

export const SwapResultEvents = {
  View_trade_complete: 'view_trade_complete',
  Select_trade_complete_details: 'select_trade_complete_details',
  Select_trade_complete_home: 'select_trade_complete_home',
  Select_trade_complete_trade_again: 'select_trade_complete_trade_again',
} as const;

export const trackSwap = (name: string, params?: Record<string, string | undefined>): void =>
  logEvent({ segment: { name, params } });
