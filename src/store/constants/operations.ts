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

/** The gateways that Uruguay offers for the operation. */
export function METHOD_ENABLED_GATEWAY_UY<Method extends { gateway: string }>(
  action: string,
  methods: readonly Method[],
): Method[] {
  const offered: string[] = [BANK_TRANSFER, MERCADOPAGO];
  if (action !== BUY) offered.push(MERCADOPAGO_CASH);
  return methods.filter(({ gateway }) => offered.includes(gateway));
}
