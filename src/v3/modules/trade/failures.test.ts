import { testSandbox } from '@/api/testing/testSandbox';
import { press, type } from '@/testing/customer';
import { testRequests, testScreens } from '@/testing/failures';
import { fillInTradeTransfer } from '@/testing/payments';
import { wait } from '@/testing/phone';
import { getOrders } from '../../../../sandbox/world/trading/orders';

const sandbox = testSandbox();
const customer = 'trader';
const pair = {
  name: 'ZeltoTradeCurrencyResume',
  params: { pair_code: 'BTC_USDT', order_type: 'buy' },
} as const;

async function fillInAlert() {
  await press('alert-condition');
  await press('select-option-price');
  await type('alert-amount', '150.000');
}

// Three orders are enough. More would only take longer.
beforeEach(() => {
  const { control } = sandbox;
  getOrders(control.customer('trader@zelto.test'), control.world).splice(3);
});

testRequests(sandbox, [
  {
    name: 'cancellation of all orders of a pair',
    customer,
    open: pair,
    send: async () => {
      await press('cancel-all-orders');
      await press('Yes, cancel them');
    },
    request: 'DELETE /trade/user/market/order/BTC_USDT',
    result: 'Orders: 0',
  },
  {
    name: 'price alert',
    open: { name: 'CreateAlert', params: { currency: 'SOL' } },
    fill: fillInAlert,
    send: () => press('Create alert'),
    request: 'POST /api/v1/price-alerts/',
    result: "You've successfully created an alert",
  },
  {
    name: 'deletion of a price alert',
    open: { name: 'CreateAlert', params: { currency: 'SOL' } },
    fill: async () => {
      await fillInAlert();
      await press('Create alert');
      // By then, the message about the success has disappeared.
      await wait(10_000);
      await press('alerts-SOL');
    },
    send: async () => {
      await press('Delete');
      await press('Yes, delete it');
    },
    request: 'DELETE /api/v1/price-alerts/*/',
    result: 'You successfully deleted the alert',
  },
  {
    name: 'favorite currency',
    open: { name: 'CryptoDetail', params: { currency: 'SOL' } },
    send: () => press('Add to favorites'),
    request: 'POST /api/v3/currencies/favorites/',
    result: 'Remove from favorites',
    isRepeatable: true,
  },
]);

testScreens(sandbox, [
  { customer, open: { name: 'ZeltoTradeBalances' } },
  {
    customer,
    open: { name: 'ZeltoTradeOrders' },
    // Amounts have all their decimals until those of the currency are known.
    extras: / SOL$/,
  },
  {
    customer,
    open: { name: 'ZeltoTradeTransfer' },
    fill: () => fillInTradeTransfer('BTC', '0,001'),
    extras: /^≈/,
  },
  { customer, open: { name: 'ZeltoTradeChangePair' } },
  {
    customer,
    open: { name: 'ZeltoTradeOrderBook' },
    // The currency of the volumes, and the categories.
    extras: /^(?:Vol\.|Layer|DeFi|Stablecoin|Reward|Payments|Meme|Metaverse)/,
  },
  { customer, open: pair, extras: /^Fill or kill$/ },
  { customer, open: { name: 'ZeltoTradeTaxLevel' } },
  { customer, open: { name: 'ZeltoTradeTradePreferences' } },
]);
