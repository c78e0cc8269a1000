import type { Page } from '@playwright/test';
import type { Control } from '../../../sandbox/control.ts';
import { createAddress } from '../../../sandbox/world/addresses.ts';
import { openScreen, signIn } from '../../signIn.ts';
import type { Row } from '../row.ts';
import { button, field, text } from '../steps.ts';

const addressOf = (sandbox: Control) =>
  createAddress(sandbox.customer('mexico@zelto.test'), 'ETH', 'polygon', sandbox.world).address ?? '';

async function toAddress(page: Page, sandbox: Control) {
  await signIn(page, 'argentina@zelto.test');
  await openScreen(page, 'SendCryptoAddress', { currency: 'ETH' });
  await field(page, 'btn-Polygon').click();
  await field(page, 'input-send-address').fill(addressOf(sandbox));
}

async function toConfirmation(page: Page, sandbox: Control) {
  await signIn(page, 'argentina@zelto.test');
  await openScreen(page, 'SendCryptoConfirm', {
    currency: 'ETH',
    network: 'polygon',
    address: addressOf(sandbox),
    amount: '0.01',
  });
  await field(page, 'send-confirm-accept').click();
}

async function toInvoice(page: Page) {
  await signIn(page, 'argentina@zelto.test');
  await openScreen(page, 'ReceiveCrypto', { currency: 'BTC', network: 'lightning' });
  await button(page, 'Create invoice').click();
  await field(page, 'input-create-invoice-ln').fill('0,001');
}

async function toPaymentId(page: Page) {
  await signIn(page, 'argentina@zelto.test');
  await openScreen(page, 'PayPaymentId');
}

async function toPayment(page: Page) {
  await toPaymentId(page);
  await field(page, 'input-payment-id').fill('LIBRERIA');
}

const payButton = (page: Page) => button(page, 'Pay').and(page.locator(':enabled'));

export const rows: Row[] = [
  {
    name: 'address for coins',
    path: '/api/v4/address/verify/',
    open: toAddress,
    ready: (page) => field(page, 'input-send-address'),
    send: (page) => field(page, 'btn-send-address-continue').click(),
    success: (page) => field(page, 'btn-send-crypto-amount'),
  },
  {
    name: 'coins to an address',
    movesMoney: true,
    result: 'SendCryptoResult',
    path: '/api/v3/transactions/',
    method: 'POST',
    open: toConfirmation,
    ready: (page) => field(page, 'btn-send-confirm'),
    send: (page) => field(page, 'btn-send-confirm').click(),
    success: (page) => text(page, 'Transfer in process'),
    isOver: true,
  },
  {
    name: 'whether coins need a code',
    path: '/api/v3/transactions/need-otp/',
    open: toConfirmation,
    ready: (page) => field(page, 'btn-send-confirm'),
    send: (page) => field(page, 'btn-send-confirm').click(),
    success: (page) => text(page, 'Transfer in process'),
  },
  {
    name: 'invoice for coins',
    path: '/api/v4/address/invoices/',
    open: toInvoice,
    ready: (page) => field(page, 'btn-create-invoice-continue'),
    send: (page) => field(page, 'btn-create-invoice-continue').click(),
    success: (page) => field(page, 'receive-address'),
  },
  {
    name: 'payment to a merchant',
    movesMoney: true,
    result: 'PaySuccess',
    path: '/api/v3/transactions/',
    method: 'POST',
    open: toPayment,
    ready: payButton,
    send: (page) => payButton(page).click(),
    success: (page) => text(page, 'Payment confirmed!'),
  },
  {
    name: 'price of a payment to a merchant',
    path: '/api/v3/transactions/promises/pay/',
    open: toPaymentId,
    ready: (page) => field(page, 'input-payment-id'),
    send: async (page) => {
      await field(page, 'input-payment-id').fill('');
      await field(page, 'input-payment-id').fill('LIBRERIA');
    },
    success: payButton,
  },
];
