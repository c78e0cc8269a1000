import type { Page } from '@playwright/test';
import { openScreen, signIn } from '../../signIn.ts';
import type { Row } from '../row.ts';
import { button, field, text, typeOnKeypad } from '../steps.ts';

const QUOTE = '/api/v3/transactions/promises/';
const TRADE = '/api/v3/transactions/';

const amountField = (page: Page) =>
  page.getByRole('textbox', { name: 'You give' }).filter({ visible: true }).last();

async function toSwap(page: Page) {
  await signIn(page, 'argentina@zelto.test');
  await openScreen(page, 'Swap', { currencyFrom: 'ARS', currencyTo: 'BTC' });
}

async function askPrice(page: Page) {
  await amountField(page).fill('');
  await amountField(page).fill('15000');
  await button(page, 'Preview swap').click();
}

async function typeAmount(page: Page, route: string, params: object, amount: string, country = 'argentina') {
  await signIn(page, `${country}@zelto.test`);
  await openScreen(page, route, params);
  await field(page, 'input-keyboard-0').waitFor();
  await typeOnKeypad(page, amount);
}

const toPurchase = (page: Page) =>
  typeAmount(page, 'BuyCryptoAmount', { gateway: 'balance', currency: 'BTC' }, '15000');
const toSale = (page: Page) => typeAmount(page, 'SellCryptoAmount', { crypto: 'BTC' }, '0.001');
const toPaidOutside = (page: Page) =>
  typeAmount(
    page,
    'BuyCryptoDirectBuyAmount',
    { gateway: 'mercadopago-cash', currency: 'BTC' },
    '500',
    'uruguay',
  );

const proceed = (page: Page) => button(page, 'Continue').click();
/** Finds the button once it is enabled. Until the price is loaded, it is visible but disabled. */
const buyButton = (page: Page) =>
  field(page, 'btn-buy-crypto-confirm-continue').and(page.locator(':enabled'));
const result = (page: Page) => field(page, 'btn-swap-result-home');

export const rows: Row[] = [
  {
    name: 'price of a swap',
    path: `${QUOTE}swap/`,
    open: toSwap,
    ready: amountField,
    send: askPrice,
    success: (page) => button(page, 'Confirm swap'),
    kept: (page) => [amountField(page), '15.000'],
  },
  {
    name: 'swap',
    movesMoney: true,
    result: 'SwapResult',
    path: TRADE,
    method: 'POST',
    open: async (page) => {
      await toSwap(page);
      await askPrice(page);
    },
    ready: (page) => button(page, 'Confirm swap'),
    send: (page) => button(page, 'Confirm swap').click(),
    success: result,
    kept: (page) => [amountField(page), '15.000'],
    emptiesForm: true,
  },
  {
    name: 'price of a purchase',
    path: QUOTE,
    open: toPurchase,
    ready: (page) => button(page, 'Continue'),
    send: proceed,
    success: buyButton,
  },
  {
    name: 'purchase',
    movesMoney: true,
    result: 'SwapResult',
    path: TRADE,
    method: 'POST',
    open: async (page) => {
      await toPurchase(page);
      await proceed(page);
    },
    ready: buyButton,
    send: (page) => buyButton(page).click(),
    success: result,
  },
  {
    name: 'price of a sale',
    path: QUOTE,
    open: toSale,
    ready: (page) => button(page, 'Continue'),
    send: proceed,
    success: buyButton,
  },
  {
    name: 'sale',
    movesMoney: true,
    result: 'SwapResult',
    path: TRADE,
    method: 'POST',
    open: async (page) => {
      await toSale(page);
      await proceed(page);
    },
    ready: buyButton,
    send: (page) => buyButton(page).click(),
    success: result,
  },
  {
    name: 'purchase that is paid outside',
    movesMoney: true,
    result: 'BuyCryptoDirectBuyResult',
    path: TRADE,
    method: 'POST',
    open: toPaidOutside,
    ready: (page) => button(page, 'Continue'),
    send: proceed,
    success: (page) => button(page, 'Ok'),
  },
  {
    name: 'currency that transfers are turned into',
    path: '/api/v3/accounts/deposit-currency/',
    method: 'PUT',
    open: async (page) => {
      await signIn(page, 'mexico@zelto.test');
      await openScreen(page, 'BuyCryptoDirectBuyBankData');
    },
    ready: (page) => field(page, 'dropdown-cash-in-methods-change-deposit-currency'),
    send: async (page) => {
      await field(page, 'dropdown-cash-in-methods-change-deposit-currency').click();
      await field(page, 'select-currency-ZQD').click();
    },
    success: (page) => text(page, 'Your deposit will be swapped for ZQD automatically'),
  },
];
