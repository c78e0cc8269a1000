import { screen } from '@testing-library/react-native';
import { testSandbox } from '@/api/testing/testSandbox';
import type { KnownDestination } from '@/app/shared/navigation';
import { press, type } from '@/testing/customer';
import { renderRoute } from '@/testing/renderRoute';
import { screens as balances } from '../../e2e/faults/screens/balances';
import { screens as buySellSwap } from '../../e2e/faults/screens/buySellSwap';
import { screens as card } from '../../e2e/faults/screens/card';
import { screens as cash } from '../../e2e/faults/screens/cash';
import { screens as defi } from '../../e2e/faults/screens/defi';
import { screens as profile } from '../../e2e/faults/screens/profile';
import { screens as sendReceive } from '../../e2e/faults/screens/sendReceive';
import { screens as trade } from '../../e2e/faults/screens/trade';

const sandbox = testSandbox();

const RETRY = /^(Retry|Try again)$/i;
const ROUTES_WITHOUT_RETRY = [
  // They show only the customer's account, which is loaded before.
  'CashOutAccountPix',
  'SettingsCard',
  'Tag',
  'TagMyTags',
  // Shows an alert and closes.
  'CreateAlert',
  // Their data is hidden until the customer opens a section or permits notifications.
  'Limits',
  'PriceAlerts',
];
const allScreens = [balances, buySellSwap, card, cash, defi, profile, sendReceive, trade].flat();
const screens = allScreens.filter(
  ({ route, steps }, index) =>
    !steps &&
    !ROUTES_WITHOUT_RETRY.includes(route) &&
    allScreens.findIndex((other) => other.route === route) === index,
);

test.each(screens)(
  '$route says that its data could not be loaded, and shows it after a retry',
  async ({ customer, route, params, proof }) => {
    await sandbox.signIn(`${customer}@zelto.test`);
    // Of several faults, the first one that matches a request applies. This one lets the account through.
    sandbox.control.fault('*/accounts/me/', { processed: true, times: 'always' });
    sandbox.control.fault('*', { method: 'GET', status: 503, times: 'always' });
    expect(await renderRoute({ name: route, params } as KnownDestination)).not.toContainEqual(
      expect.stringMatching(proof),
    );
    sandbox.control.clearFaults();
    let texts: string[];
    // Some screens have a retry button for each part.
    do texts = await press(RETRY);
    while (screen.queryAllByText(RETRY).length > 0);
    expect(texts).toContainEqual(expect.stringMatching(proof));
  },
);

interface Change {
  what: string;
  customer: string;
  route: KnownDestination;
  fill?: () => Promise<unknown>;
  button: string;
  method: 'DELETE' | 'POST' | 'PUT';
  /** What the customer reads after a success. */
  result: string;
}

const changes: Change[] = [
  {
    what: 'a new favourite',
    customer: 'argentina',
    route: { name: 'CryptoDetail', params: { currency: 'SOL' } },
    button: 'Add to favorites',
    method: 'POST',
    result: 'You added this currency to your favorites',
  },
  {
    what: 'a new price alert',
    customer: 'argentina',
    route: { name: 'CreateAlert', params: { currency: 'BTC' } },
    async fill() {
      await press('alert-condition');
      await press('select-option-price');
      await type('alert-amount', '70.000.000');
    },
    button: 'Create alert',
    method: 'POST',
    result: "You've successfully created an alert",
  },
  {
    what: 'the cancellation of an order',
    customer: 'trader',
    route: { name: 'ZeltoTradeCurrencyResume', params: { pair_code: 'ETH_USDT', order_type: 'buy' } },
    fill: () => press('Cancel'),
    button: 'Yes, cancel it',
    method: 'DELETE',
    result: 'Orders: 0',
  },
  {
    what: 'the freezing of a card',
    customer: 'tarjeta',
    route: { name: 'MenuCard' },
    button: 'Freeze',
    method: 'PUT',
    result: 'Frozen card',
  },
  {
    what: 'the request to close the account',
    customer: 'argentina',
    route: { name: 'SettingsDisassociateAccount' },
    fill: () => press('checkbox-close-account'),
    button: 'disassociate-account-semantic-attention-button',
    method: 'POST',
    result: 'We got your request',
  },
];

test.each(changes)(
  '$what is called a success only if the response says so',
  async ({ customer, route, fill, button, method, result }) => {
    await sandbox.signIn(`${customer}@zelto.test`);
    for (const isLost of [true, false]) {
      await renderRoute(route);
      await fill?.();
      if (isLost) sandbox.control.fault('*', { method, status: 504 });
      expect((await press(button)).includes(result)).toBe(!isLost);
    }
  },
);
