import { logEvent } from '@/app/shared/analytics';

const receiveCryptoEvents = {
  select_receive_currency: 'select_receive_currency',
  select_receive_currency_red_option: 'select_receive_currency_red_option',
  select_receive_currency_red_create_invoice: 'select_receive_currency_red_create_invoice',
  select_receive_currency_red_create_invoice_continue: 'select_receive_currency_red_create_invoice_continue',
} as const;

export const trackReceive = (
  name: keyof typeof receiveCryptoEvents,
  params: Record<string, string | undefined>,
): void => logEvent({ segment: { name: receiveCryptoEvents[name], params } });
