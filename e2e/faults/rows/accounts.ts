import type { Page } from '@playwright/test';
import { openScreen, signIn } from '../../signIn.ts';
import type { Row } from '../row.ts';
import { button, field, fillBankAccount, text, toUsdPayment } from '../steps.ts';

const ACCOUNTS = '/api/v3/bankaccounts/';
const PIX_KEYS = '/api/v3/pix/keys/';

async function toScreen(page: Page, country: string, route: string, params?: object) {
  await signIn(page, `${country}@zelto.test`);
  await openScreen(page, route, params);
}

async function fillPixKey(page: Page) {
  await toScreen(page, 'brasil', 'PixAccounts');
  await field(page, 'btn-pix-accounts-add-account').click();
  await field(page, 'input-select').click();
  await field(page, 'select-option-EMAIL').click();
  await field(page, 'input-pix').fill('brasil@zelto.test');
}

const savePixKey = (page: Page) => field(page, 'btn-pix-account-form-continue').click();

/** Found by its text, because the same button leads home when there is nothing left to pay. */
const payButton = (page: Page) => button(page, /^(Pay and open account|Try again)$/);

export const rows: Row[] = [
  {
    name: 'bank account to save',
    path: ACCOUNTS,
    method: 'POST',
    open: fillBankAccount,
    ready: (page) => field(page, 'btn-bank-form-continue'),
    send: (page) => field(page, 'btn-bank-form-continue').click(),
    success: (page) => text(page, 'Banco del Cerro'),
    kept: (page) => [field(page, 'input-bank-name'), 'Banco del Cerro'],
  },
  {
    name: 'bank account to delete',
    path: `${ACCOUNTS}*/`,
    method: 'DELETE',
    open: (page) => toScreen(page, 'argentina', 'BankAccounts'),
    ready: (page) => text(page, 'Banco Pampeano'),
    send: async (page) => {
      await text(page, 'Banco Pampeano').click();
      await field(page, 'btn-delete-bank-account').click();
    },
    success: (page) => text(page, "You don't have"),
  },
  {
    name: 'Pix key to save',
    path: PIX_KEYS,
    method: 'POST',
    open: fillPixKey,
    ready: (page) => field(page, 'btn-pix-account-form-continue'),
    send: savePixKey,
    success: (page) => field(page, 'pix-key-1'),
    kept: (page) => [field(page, 'input-pix'), 'brasil@zelto.test'],
  },
  {
    name: 'Pix key to delete',
    path: `${PIX_KEYS}*/`,
    method: 'DELETE',
    open: async (page) => {
      await fillPixKey(page);
      await savePixKey(page);
    },
    ready: (page) => field(page, 'pix-key-1'),
    send: async (page) => {
      await field(page, 'pix-key-1').click();
      await field(page, 'btn-delete-pix-key').click();
    },
    success: (page) => text(page, "You don't have registered Pix keys"),
  },
  {
    name: 'whose account a withdrawal reaches',
    path: `${ACCOUNTS}verify-cbu-alias/`,
    open: (page) => toScreen(page, 'argentina', 'CashOutAccountBankTransferCvu'),
    ready: (page) => field(page, 'input-cash-out-account'),
    send: async (page) => {
      await field(page, 'input-cash-out-account').fill('julieta.acosta');
      await field(page, 'btn-cash-out-bank-account').click();
    },
    success: (page) => field(page, 'btn-search-bank-account-bottom-sheet-continue'),
    kept: (page) => [field(page, 'input-cash-out-account'), 'julieta.acosta'],
  },
  {
    name: 'whose Pix key a withdrawal reaches',
    path: '/api/v3/pix/key-info/',
    open: (page) => toScreen(page, 'brasil', 'CashOutAccountPix'),
    ready: (page) => field(page, 'input-pix'),
    send: async (page) => {
      await field(page, 'input-pix').fill('12345678909');
      await field(page, 'btn-pix-address').click();
    },
    success: (page) => field(page, 'btn-cashout-amount-continue'),
    kept: (page) => [field(page, 'input-pix'), '123.456.789-09'],
  },
  {
    name: 'account in dollars',
    movesMoney: true,
    path: '/api/v4/banking/bridge/accounts/',
    method: 'POST',
    open: (page) => toUsdPayment(page),
    ready: payButton,
    send: (page) => payButton(page).click(),
    success: (page) => text(page, '101019644'),
  },
];
