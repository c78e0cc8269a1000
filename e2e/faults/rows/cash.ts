import type { Page } from '@playwright/test';
import { openScreen, signIn } from '../../signIn.ts';
import type { Row } from '../row.ts';
import { field, text, typeOnKeypad } from '../steps.ts';

const TRANSACTIONS = '/api/v3/transactions/';
const CVU = '/api/v3/bankaccounts/cvu/';

async function toDeposit(page: Page) {
  await signIn(page, 'argentina@zelto.test');
  await openScreen(page, 'CashInAmount', { gateway: 'mercadopago' });
  await typeOnKeypad(page, '5000');
}

async function toAlias(page: Page) {
  await signIn(page, 'argentina@zelto.test');
  await openScreen(page, 'CvuInfo');
  await field(page, 'btn-cvu-info-edit-alias').click();
}

async function toWithdrawal(page: Page) {
  await signIn(page, 'argentina@zelto.test');
  const gateway = 'bank-transfer-cvu';
  await openScreen(page, 'CashOutConfirm', { gateway, bankAccount: 'julieta.acosta', amount: '20000' });
  await text(page, 'Julieta Acosta').waitFor();
}

async function toSale(page: Page) {
  await signIn(page, 'mexico@zelto.test');
  await openScreen(page, 'SelectCryptoGlobal', { action: 'SELL' });
  await field(page, 'balance-badge-logo-BTC').click();
  await field(page, 'btn-mercadopago').click();
  await typeOnKeypad(page, '0.001');
  await field(page, 'btn-cash-out-global-amount-continue').click();
  await field(page, 'input-mercadopago-email').fill('ana@zelto.test');
  await field(page, 'btn-cash-out-global-account-continue').click();
}

export const rows: Row[] = [
  {
    name: 'deposit that is paid outside',
    movesMoney: true,
    path: TRANSACTIONS,
    method: 'POST',
    open: toDeposit,
    ready: (page) => field(page, 'btn-cash-in-amount-continue'),
    send: (page) => field(page, 'btn-cash-in-amount-continue').click(),
  },
  {
    name: 'own account number',
    path: CVU,
    method: 'POST',
    open: (page) => signIn(page, 'argentina@zelto.test'),
    ready: (page) => page.getByRole('tab').first(),
    send: (page) => openScreen(page, 'CvuInfo'),
    success: (page) => field(page, 'cvu-info-user-cvu'),
    // The application looks for an existing account number before it creates one.
    isHarmlessTwice: true,
  },
  {
    name: 'another alias',
    path: CVU,
    method: 'PUT',
    open: toAlias,
    ready: (page) => field(page, 'btn-cvu-edit-save'),
    send: async (page) => {
      await field(page, 'input-cvu-alias').fill('mis.pesos');
      await field(page, 'btn-cvu-edit-save').click();
    },
    success: (page) => text(page, /^mis\.pesos$/),
    kept: (page) => [field(page, 'input-cvu-alias'), 'mis.pesos'],
  },
  {
    name: 'withdrawal',
    movesMoney: true,
    result: 'TransactionResult',
    path: TRANSACTIONS,
    method: 'POST',
    open: toWithdrawal,
    ready: (page) => field(page, 'btn-cash-out-confirm-continue'),
    send: (page) => field(page, 'btn-cash-out-confirm-continue').click(),
    success: (page) => field(page, 'btn-result-home'),
    isOver: true,
  },
  {
    name: 'sale for money outside',
    movesMoney: true,
    result: 'SellGlobalSuccess',
    path: TRANSACTIONS,
    method: 'POST',
    open: toSale,
    ready: (page) => field(page, 'btn-cash-out-global-confirm-continue'),
    send: (page) => field(page, 'btn-cash-out-global-confirm-continue').click(),
    success: (page) => text(page, 'Successful withdrawal!'),
    isOver: true,
  },
];
