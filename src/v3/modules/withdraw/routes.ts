import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';
import type { BankAccount } from '@/store/slices/bankAccounts';

/** The data of a withdrawal, which its screens pass on as route parameters. */
export interface Withdrawal {
  gateway: string;
  /** The id of a saved account, or a CBU, CVU or alias if the gateway pays to those directly. */
  bankAccount?: string;
  /** Of a Mercado Pago account. */
  email?: string;
  /** In a typed phone number the plus sign is URL-encoded. */
  pixKey?: string;
}

/**
 * The data of a sale that is paid out at once, for accounts without a fiat balance. Each screen of the flow
 * adds what it asks for.
 */
export interface CashOutGlobalParams {
  ticker: string;
  gateway: string;
  /** Number of coins to sell, in plain digits. */
  amount: string;
  /** Who gets the money: a Mercado Pago account by its email, or a saved bank account. */
  email?: string;
  account?: BankAccount;
}

declare module '@/app/shared/routes' {
  interface RouteParams {
    CashOutMethods: { gateway?: string } | undefined;
    CashOutAccountMercadopago: { gateway?: string } | undefined;
    CashOutAccountPix: { gateway: string };
    CashOutAccountBankTransfer: { gateway: string };
    CashOutAccountBankTransferCvu: { gateway: string };
    /** `search` is a CBU, a CVU or an alias. */
    CashOutSearchAccountResult: { gateway: string; search: string };
    CashOutAmount: Withdrawal;
    /** `amount` is in the account's own currency, in plain digits. */
    CashOutConfirm: Withdrawal & { amount: string };
    CashOutAmountGlobal: Pick<CashOutGlobalParams, 'ticker' | 'gateway'>;
    CashOutGlobalAccount: CashOutGlobalParams;
    ConfirmCashOutGlobal: CashOutGlobalParams;
    /** `crypto_amount` is the number of coins sold, `amount` the money received. Both in plain digits. */
    SellGlobalSuccess: CashOutGlobalParams & { id: string; crypto_amount: string; status: string };
    ConfirmBankForm: {
      t: (key: string) => string;
      data: BankAccount;
      /** Fields to show, in this order. */
      keys: readonly string[];
      /** Translation keys of the field names. */
      labels: Readonly<Record<string, string>>;
      onConfirm: () => void;
    };
    /** Without `currency` the coin is chosen on a later screen. */
    GlobalMethods: { action?: string; currency?: string } | undefined;
    SelectCryptoGlobal: { action?: string; gateway?: string } | undefined;
  }
}

export const CashOutScreens = createScreenGroup({
  key: 'CASH_OUT_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'CashOutAccountMercadopago',
      component: lazyScreen(() => import('./screens/CashOutAccountMercadopago')),
      options: customHeader(),
    },
    {
      name: 'CashOutAccountPix',
      needs: ['gateway'],
      component: lazyScreen(() => import('./screens/CashOutAccountPix')),
      options: customHeader(),
      params: { gateway: 'pix' },
    },
    {
      name: 'CashOutAccountBankTransfer',
      needs: ['gateway'],
      component: lazyScreen(() => import('./screens/CashOutAccountBankTransfer')),
      options: customHeader(),
      params: { gateway: 'bank-transfer' },
    },
    {
      name: 'CashOutAccountBankTransferCvu',
      needs: ['gateway'],
      component: lazyScreen(() => import('./screens/CashOutAccountBankTransferCvu')),
      options: customHeader(),
      params: { gateway: 'bank-transfer-cvu' },
    },
    {
      name: 'CashOutSearchAccountResult',
      needs: ['gateway', 'search'],
      component: lazyScreen(() => import('./screens/CashOutSearchAccountResult')),
      options: customHeader(),
      params: { gateway: '', search: '' },
    },
    {
      name: 'CashOutAmount',
      needs: ['gateway'],
      component: lazyScreen(() => import('./screens/CashOutAmount')),
      options: customHeader(),
      params: { gateway: '' },
    },
    {
      name: 'CashOutMethods',
      component: lazyScreen(() => import('./screens/CashOutMethods')),
      options: customHeader(),
    },
    {
      name: 'CashOutConfirm',
      resultScreens: ['TransactionResult'],
      needs: ['gateway', 'amount'],
      component: lazyScreen(() => import('./screens/CashOutConfirm')),
      options: customHeader(),
      params: { gateway: '', amount: '0' },
    },
    {
      name: 'CashOutGlobalAccount',
      needs: ['ticker', 'gateway', 'amount'],
      component: lazyScreen(() => import('./global/CashOutGlobalAccount')),
      options: customHeader(),
    },
    {
      name: 'ConfirmCashOutGlobal',
      needs: ['ticker', 'gateway', 'amount'],
      resultScreens: ['SellGlobalSuccess', 'TransactionResult'],
      component: lazyScreen(() => import('./global/ConfirmCashOutGlobal')),
      options: customHeader(),
    },
    {
      name: 'CashOutAmountGlobal',
      needs: ['ticker', 'gateway'],
      component: lazyScreen(() => import('./global/CashOutAmountGlobal')),
      options: customHeader(),
    },
    {
      name: 'SellGlobalSuccess',
      needs: ['id', 'crypto_amount', 'amount'],
      component: lazyScreen(() => import('./global/SellGlobalSuccess')),
      options: customHeader({ isModal: true, backgroundColor: 'success', backIcon: 'CloseCross' }),
    },
  ],
});

/** Screens for accounts without a fiat balance, and the confirmation of bank details for all flows. */
export const SharedCashScreens = createScreenGroup({
  key: 'COMMON_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'GlobalMethods',
      component: lazyScreen(() => import('./global/GlobalMethods')),
      options: customHeader(),
    },
    {
      name: 'SelectCryptoGlobal',
      component: lazyScreen(() => import('./global/SelectCryptoGlobal')),
      options: customHeader(),
    },
    {
      name: 'ConfirmBankForm',
      needs: ['data', 'onConfirm'],
      component: lazyScreen(() => import('./unused/ConfirmBankForm')),
      options: customHeader(),
    },
  ],
});
