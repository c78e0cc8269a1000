import type { Translate } from '@/lib/core/host';
import { gateways, operations } from '@/lib/core/transactions';
import { operationScreens } from '../operations';

const { BUY, SELL, RECEIVE, SEND, DEPOSIT, WITHDRAW, SWAP } = operations;
const { BANK_TRANSFER, BANK_TRANSFER_CVU, PIX, MERCADOPAGO } = gateways;

export function afterBankSelectedScreen(action: string): string | undefined {
  const { screens, cashInAmountScreens, cashOutAmountScreens } = operationScreens;
  switch (action) {
    case SELL:
      return screens[action];
    case DEPOSIT:
      return cashInAmountScreens[action];
    case WITHDRAW:
      return cashOutAmountScreens[action];
    default:
      return undefined;
  }
}

export function typeIDbyGateway(gateway: string, t: Translate): string {
  switch (gateway) {
    case BANK_TRANSFER:
      return t('cash_out_by_bank_transfer');
    case BANK_TRANSFER_CVU:
      return t('CVU');
    case MERCADOPAGO:
      return 'Mercado Pago';
    case PIX:
      return 'PIX';
    default:
      return gateway;
  }
}

/** The kinds of a Pix key. */
export const PIX_OPTIONS = (t: Translate): string[] => [
  t('cashout_pix_CNPJ_CPF'),
  t('cashout_pix_Email'),
  t('cashout_pix_Tel'),
  t('cashout_pix_Random_key'),
];

const buyEvent = { name: 'select_module_balance_buy', interaction: 'intern', moduleType: 'transaction' };

/**
 * Buttons for a balance. `light` chooses the style, `isGlobal` marks the buttons for global accounts. The
 * buttons of the home screen are in `useActionOperations`.
 */
export const ACTIONS_BUTTON = (t: Translate) => [
  { action: BUY, light: false, title: t('buy'), testId: 'btn-buy', isGlobal: true, event: buyEvent },
  {
    action: SWAP,
    light: true,
    title: t('transactions_swap_button'),
    testId: 'btn-swap',
    isGlobal: true,
    event: {},
  },
  {
    action: RECEIVE,
    light: false,
    title: t('receive'),
    testId: 'btn-receive',
    isGlobal: true,
    event: buyEvent,
  },
  { action: SEND, light: true, title: t('send'), testId: 'btn-send', isGlobal: true, event: buyEvent },
  {
    action: DEPOSIT,
    light: false,
    title: t('load'),
    testId: 'btn-deposit',
    event: { name: 'select_module_balance_cash_in', interaction: 'intern' },
  },
  { action: BUY, light: true, title: t('buy'), testId: 'btn-buy', event: buyEvent },
];
