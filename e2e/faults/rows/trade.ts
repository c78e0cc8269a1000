import { openScreen, signIn } from '../../signIn.ts';
import type { Row } from '../row.ts';
import { field, text } from '../steps.ts';

/** Has a second factor, so no dialog offers to set one up. */
const customer = 'sms@zelto.test';

export const rows: Row[] = [
  {
    name: 'transfer to the trading account',
    movesMoney: true,
    result: 'ZeltoTradeTransferFeedback',
    path: '/api/v3/balance/internal-movement/',
    method: 'POST',
    open: async (page) => {
      await signIn(page, customer);
      await openScreen(page, 'ZeltoTradeTransfer');
      await field(page, 'transfer-currency').click();
      await field(page, 'balance-choice-BTC').click();
      await field(page, 'change-currency-button').click();
    },
    ready: (page) => field(page, 'transfer-amount'),
    send: async (page) => {
      await field(page, 'transfer-amount').fill('0,001');
      await field(page, 'btn-trade-transfer-screen').click();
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
      await field(page, 'trade-orders').getByRole('button').first().click();
    },
    ready: (page) => field(page, 'norvela-button-orders-detail'),
    send: async (page) => {
      await field(page, 'norvela-button-orders-detail').click();
      await page.getByRole('dialog').getByRole('button', { name: 'Yes, cancel it' }).click();
    },
    success: (page) => text(page, 'You canceled the order'),
  },
  {
    name: 'cancellation beside the order book',
    path: '/v2/market/my_orders/',
    method: 'DELETE',
    open: (page) => signIn(page, 'trader@zelto.test', '/products/zeltotrade/operate/BTC_USDT/buy'),
    ready: (page) => field(page, 'place-order'),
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
    method: 'PUT',
    open: async (page) => {
      await signIn(page, customer);
      await openScreen(page, 'ZeltoTradeTradePreferences');
    },
    ready: (page) => field(page, 'confirm-orders'),
    send: (page) => field(page, 'confirm-orders').click(),
    success: (page) => page.getByRole('switch', { checked: false }).filter({ visible: true }),
  },
];
