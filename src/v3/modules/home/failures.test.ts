import { toDecimal } from '@zelto/core-library';
import { testSandbox } from '@/api/testing/testSandbox';
import { ModalsInfoStore } from '@/app/shared/modalsInfo';
import { KEY_BALANCE_PERSIST } from '@/money/balances/balanceViews';
import { plainStorage } from '@/platform/plainStorage';
import { press } from '@/testing/customer';
import { testRequests, testScreens } from '@/testing/failures';
import { everyWidget, getHomeLayout } from '../../../../sandbox/services/vorrel/home';
import { getInvestor } from '../../../../sandbox/world/defi/investments';
import { beginTrading, placeOpenOrders } from '../../../../sandbox/world/trading/past';

jest.mock('@/platform/pushPermission', () => ({ requestNotificationPermission: async () => true }));

const sandbox = testSandbox();

// This customer has something to see in each widget. The one with a countdown is left out.
beforeEach(() => {
  const { customer, world } = sandbox.control;
  const cardHolder = customer('tarjeta@zelto.test');
  getInvestor(cardHolder, world).invest('ETH', 'COMPOUND', toDecimal('0.01'));
  beginTrading(cardHolder, world);
  placeOpenOrders(cardHolder, world);
  getHomeLayout(cardHolder, world).rows = everyWidget.filter(
    ({ modules: [widget] }) => widget?.code !== 'halving',
  );
});
// Otherwise explanations and suggestions cover the screens.
beforeEach(async () => {
  await plainStorage.setItem(KEY_BALANCE_PERSIST, 'true');
  jest.spyOn(ModalsInfoStore, 'isRead').mockResolvedValue(true);
});

testRequests(sandbox, [
  {
    name: 'currency of the totals',
    open: { name: 'Balance' },
    send: async () => {
      await press('dropdown-reference-currency');
      await press('select-currency-BTC');
    },
    request: 'PUT /api/v3/accounts/reference-currency/',
    result: /^0,07\d+ BTC$/,
  },
]);

testScreens(sandbox, [
  {
    name: 'home',
    open: { name: 'BottomTabNavigator' },
    customer: 'tarjeta',
    // Reminders, of which one is shown at a time, features for some customers, and advertising.
    extras:
      /2FA method|from your bank|^(?:Card|Trade)$|cashback|^(?:Keep trading|Trade like|Choose your price|Your orders and)/,
  },
  { open: { name: 'Balance' } },
  { open: { name: 'BalanceWalletList' }, customer: 'defi' },
  { name: 'price of a coin', open: { name: 'CryptoDetail', params: { currency: 'ETH' } } },
  {
    name: 'yields of ZQD',
    open: { name: 'CryptoDetail', params: { currency: 'ZQD' } },
    // The title of the chart without its month.
    extras: /^Yields$/,
  },
  { open: { name: 'ActivityClass' } },
  // Filters by category.
  { open: { name: 'Rates' }, extras: /^(?:Layer \d|DeFi|Stablecoin|Reward|Payments|Meme|Metaverse)$/ },
  { open: { name: 'PriceAlerts', params: { currency: 'BTC' } } },
  { open: { name: 'CreateAlert', params: { currency: 'BTC' } } },
  { open: { name: 'ZltHome' }, extras: /^(?:Hello!|Ana)$/ },
  { open: { name: 'ZqdLanding' }, extras: /^Deposit pesos$/ },
]);
