import { logEvent } from '@/app/shared/analytics';

export const SendCryptoEvents = {
  VIEW_SEND: 'view_send',
  SELECT_SEND_CURRENCY: 'select_send_currency',
  VIEW_SEND_CURRENCY: 'view_send_currency',
  SELECT_SEND_CURRENCY_RED_OPTION: 'select_send_currency_red_option',
  SELECT_SEND_CURRENCY_CONTINUE: 'select_send_currency_continue',
  VIEW_SEND_AMOUNT: 'view_send_amount',
  SELECT_SEND_AMOUNT_ALL_BALANCE: 'select_send_amount_all_balance',
  SELECT_SEND_AMOUNT_CONTINUE: 'select_send_amount_continue',
  VIEW_SEND_CONFIRM: 'view_send_confirm',
  SELECT_SEND_CONFIRM: 'select_send_confirm',
} as const;

type Params = Record<string, string | number | undefined>;

export const trackSend = (name: string, params?: Params): void => logEvent({ segment: { name, params } });
export const trackSendView = (name: string, params?: Params): void =>
  logEvent({ segmentView: { name, params } });
