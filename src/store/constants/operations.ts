import type { Translate } from '@/lib/core/host';
import {
  DEFAULT_DEPOSIT_SCREEN,
  depositScreens,
  gateways,
  operations as operationCodes,
} from '@/lib/core/transactions';
import { withDefault } from './lookup';

const { BUY, SELL, RECEIVE, SEND, DEPOSIT, WITHDRAW, SWAP, TAG, PAY, UMA } = operationCodes;
const {
  BANK_TRANSFER,
  BANK_TRANSFER_CVU,
  CASH,
  RAPIPAGO,
  PAGO_FACIL,
  PIX,
  MERCADOPAGO,
  MERCADOPAGO_CASH,
  TPAGA,
  PAGOS_INTELIGENTES,
  PAGOS_INTELIGENTES_CASH,
} = gateways;

export const operationGroups = {
  txnOperations: [BUY, SELL, RECEIVE, DEPOSIT, SEND, WITHDRAW],
  /** Operations that need a bank account. */
  BANKS_ACTIONS: [DEPOSIT, BUY, WITHDRAW, SELL],
  FULL_VALIDATION_REQUIRED: { SEND, RECEIVE, TAG },
} as const;

export const gatewayGroups = {
  ACTIVITY_GATEWAYS: { ZELTO_CARD: 'zelto-card', CASHBACK: 'cashback' },
  /** Deposit methods with which the customer pays outside the application. */
  offLineDeposits: [BANK_TRANSFER, CASH, RAPIPAGO, PAGO_FACIL, BANK_TRANSFER_CVU, PIX],
  /** Translation keys of the notes on payment methods. */
  GATEWAYS_INFO: {
    [TPAGA]: 'select_gateway_info_require_account',
    [PAGOS_INTELIGENTES]: 'select_gateway_info_instantly',
    [PAGOS_INTELIGENTES_CASH]: 'select_gateway_info_instantly',
  },
} as const;

/** Routes by operation, and by the gateway chosen for it. */
export const operationScreens = {
  screens: {
    [`${WITHDRAW}_AMOUNT`]: 'CashOut',
    BANK_ACCOUNTS: 'BankAccounts',
    [BUY]: 'Buy',
    [DEPOSIT]: 'CashInMethods',
    [RECEIVE]: 'ReceiveCrypto',
    [SELL]: 'SellCryptoAmount',
    [SEND]: 'SendCrypto',
    SETTINGS: 'Settings',
    [SWAP]: 'Swap',
    [WITHDRAW]: 'CashOutMethods',
    [TAG]: 'Tag',
    [PAY]: 'Pay',
    [UMA]: 'Uma',
  } as Readonly<Record<string, string>>,
  cashOutAmountScreens: withDefault(
    { [BANK_TRANSFER]: 'BankAccounts', [BANK_TRANSFER_CVU]: 'BankAccounts' },
    'CashOut',
  ),
  cashInAmountScreens: withDefault({}, 'CashInAmount'),
  /** Screens that explain how to complete the deposit, by gateway. */
  cashInSuccessScreens: withDefault<string>(depositScreens, DEFAULT_DEPOSIT_SCREEN),
};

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

/** The gateways that Uruguay offers for the operation. */
export function METHOD_ENABLED_GATEWAY_UY<Method extends { gateway: string }>(
  action: string,
  methods: readonly Method[],
): Method[] {
  const offered: string[] = [BANK_TRANSFER, MERCADOPAGO];
  if (action !== BUY) offered.push(MERCADOPAGO_CASH);
  return methods.filter(({ gateway }) => offered.includes(gateway));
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
 * Buttons for a balance. `light` chooses the style, `isGlobal` marks the buttons for global accounts. Nothing
 * calls this: the buttons of the home screen are in `useActionOperations`.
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
