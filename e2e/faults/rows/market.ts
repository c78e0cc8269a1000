import type { Page } from '@playwright/test';
import { everyWidget, homeOf } from '../../../sandbox/services/vorrel/home.ts';
import { openScreen, signIn } from '../../signIn.ts';
import type { Row } from '../row.ts';
import { button, field, text } from '../steps.ts';

const openPair = (page: Page) =>
  signIn(page, 'trader@zelto.test', '/products/zeltotrade/operate/BTC_USDT/buy');

async function toAlert(page: Page) {
  await signIn(page, 'argentina@zelto.test');
  await openScreen(page, 'CreateAlert', { currency: 'SOL' });
  await field(page, 'alert-condition').click();
  await field(page, 'select-option-price').click();
}

export const rows: Row[] = [
  {
    name: 'order on the trading market',
    movesMoney: true,
    path: '/v2/market/create_order/',
    method: 'POST',
    open: openPair,
    ready: (page) => field(page, 'place-order'),
    send: async (page) => {
      await field(page, 'order-unit_price').fill('50000');
      await field(page, 'order-total_amount').fill('100');
      await field(page, 'place-order').click();
      await field(page, 'confirm-order').click();
    },
    success: (page) => text(page, "You've created your order"),
    kept: (page) => [field(page, 'order-total_amount'), '100'],
  },
  {
    name: 'cancellation of all orders of a pair',
    path: '/user/market/order/BTC_USDT',
    method: 'DELETE',
    open: openPair,
    ready: (page) => field(page, 'cancel-all-orders'),
    send: async (page) => {
      await field(page, 'cancel-all-orders').click();
      await page.getByRole('dialog').getByRole('button', { name: 'Yes, cancel them' }).click();
    },
    success: (page) => text(page, 'Orders: 0'),
  },
  {
    name: 'cancellation of all orders at the home',
    path: '/user/market/order',
    method: 'DELETE',
    isSheet: true,
    open: async (page, sandbox) => {
      const rows = everyWidget.filter(({ modules: [widget] }) => widget?.code === 'orderstrade');
      homeOf(sandbox.customer('trader@zelto.test'), sandbox.world).rows = rows;
      await signIn(page, 'trader@zelto.test');
    },
    ready: (page) => text(page, 'Open orders'),
    send: async (page) => {
      await text(page, 'Open orders').click();
      await field(page, 'btn-canceled-opened-orders').click();
      await field(page, 'btn-all-cancel-orders').click();
    },
    success: (page) => text(page, 'You canceled all your orders'),
  },
  {
    name: 'price alert',
    path: '/api/v1/price-alerts/',
    method: 'POST',
    open: toAlert,
    ready: (page) => field(page, 'alert-amount'),
    send: async (page) => {
      await field(page, 'alert-amount').fill('150000');
      await button(page, 'Create alert').click();
    },
    success: (page) => text(page, "You've successfully created an alert"),
    kept: (page) => [field(page, 'alert-amount'), '150.000'],
  },
  {
    name: 'deletion of a price alert',
    path: '/api/v1/price-alerts/*/',
    method: 'DELETE',
    open: async (page) => {
      await toAlert(page);
      await field(page, 'alert-amount').fill('150000');
      await button(page, 'Create alert').click();
      await field(page, 'alerts-SOL').click();
    },
    ready: (page) => button(page, 'Delete'),
    send: async (page) => {
      await button(page, 'Delete').click();
      await button(page, 'Yes, delete it').click();
    },
    success: (page) => text(page, "Don't miss out on any opportunity!"),
  },
  {
    name: 'favorite currency',
    path: '/api/v3/currencies/favorites/',
    method: 'POST',
    open: (page) => signIn(page, 'argentina@zelto.test', '/cryptodetail/SOL'),
    ready: (page) => button(page, /favorites$/),
    send: (page) => button(page, 'Add to favorites').click(),
    success: (page) => button(page, 'Remove from favorites'),
  },
];
