import type { Page } from '@playwright/test';
import { openScreen, signIn } from '../../signIn.ts';
import type { Row } from '../row.ts';
import { text } from '../steps.ts';

const shown = (page: Page, testId: string) => page.getByTestId(testId).filter({ visible: true });

/** Has a second factor, and so no offer of one comes between. */
const customer = 'sms@zelto.test';

export const rows: Row[] = [
  {
    name: 'transfer to the trading account',
    path: '/api/v3/balance/internal-movement/',
    open: async (page) => {
      await signIn(page, customer);
      await openScreen(page, 'ZeltoTradeTransfer');
      await shown(page, 'transfer-currency').click();
      await shown(page, 'balance-choice-BTC').click();
      await shown(page, 'change-currency-button').click();
    },
    ready: (page) => shown(page, 'transfer-amount'),
    send: async (page) => {
      await shown(page, 'transfer-amount').fill('0,001');
      await shown(page, 'btn-trade-transfer-screen').click();
    },
    success: (page) => text(page, 'Successful transfer!'),
    kept: (page) => [page.getByTestId('transfer-amount'), '0,001'],
  },
  {
    name: 'cancellation of a trading order',
    path: '/v2/market/my_orders/',
    method: 'DELETE',
    open: async (page, sandbox) => {
      sandbox.customer('trader@zelto.test').factors = sandbox.customer(customer).factors;
      await signIn(page, 'trader@zelto.test', '/menu/myOrders');
      await shown(page, 'trade-orders').getByRole('button').first().click();
    },
    ready: (page) => shown(page, 'norvela-button-orders-detail'),
    send: async (page) => {
      await shown(page, 'norvela-button-orders-detail').click();
      await page.getByRole('dialog').getByRole('button', { name: 'Yes, cancel it' }).click();
    },
    success: (page) => text(page, 'You canceled the order'),
  },
  {
    name: 'cancellation beside the order book',
    path: '/v2/market/my_orders/',
    method: 'DELETE',
    open: (page) => signIn(page, 'trader@zelto.test', '/products/zeltotrade/operate/BTC_USDT/buy'),
    ready: (page) => shown(page, 'place-order'),
    send: async (page) => {
      await page
        .getByTestId(/^cancel-order-/)
        .filter({ visible: true })
        .first()
        .click();
      await page.getByRole('dialog').getByRole('button', { name: 'Yes, cancel it' }).click();
    },
    success: (page) => text(page, 'Orders: 0'),
  },
  {
    name: 'confirmation of trading orders',
    path: '/v2/user/preferences',
    open: async (page) => {
      await signIn(page, customer);
      await openScreen(page, 'ZeltoTradeTradePreferences');
      await shown(page, 'trade-preferences-accordion').getByRole('button').first().click();
    },
    ready: (page) => shown(page, 'confirm-orders'),
    send: (page) => shown(page, 'confirm-orders').click(),
    success: (page) => page.getByRole('switch', { checked: false }).filter({ visible: true }),
  },
];
