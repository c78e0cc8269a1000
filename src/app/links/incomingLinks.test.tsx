import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import { Platform } from 'react-native';
import { currenciesSuccess } from '@/api/actions/currenciesActions';
import { setRedirectUserTo } from '@/api/actions/userActions';
import { connectPushes } from '@/app/pushes/pushHandlers';
import { getPushHandlers } from '@/app/services/pushEvents';
import { navigationRef } from '@/app/shared/navigation';
import { connectRoutes } from '@/app/shared/offeredRoutes';
import * as toast from '@/app/shared/toast';
import { resetBiometry, setCredentials } from '@/app/shared/unlock';
import * as arriving from '@/platform/incomingLinks';
import { plainStorage } from '@/platform/plainStorage';
import type { CurrencyInfo } from '@/store/slices/currencies';
import { store } from '@/store/store';
import { consumeInitialLink, watchLinks } from './incomingLinks';
import { consumePendingLink } from './pendingLink';

const Nothing = () => null;
const Stack = createNativeStackNavigator();

/**
 * The path of each link, its route and parameters, whether it opens at once if it starts the application
 * (`cold`), and whether it opens over the lock (`locked`).
 */
const links: [path: string, route: string, params: object, cold: boolean, locked: boolean][] = [
  ['authentication/complete-login/u-1', 'CheckDevice', { uuid: 'u-1' }, true, true],
  ['api/users/reset-password/u-1', 'ResetPasswordSteps', { uuid: 'u-1' }, true, true],
  ['#/freeze/ab.wc.cd', 'FreezeAccount', { jwt: 'ab.wc.cd' }, true, true],
  ['#/quessa-upgrade/ANA1', 'QuessaUpgrade', { referral: 'ANA1' }, false, false],
  ['api/v2/2fa/reset/u-1', 'Reset2faIntro', { uuid: 'u-1' }, true, true],
  ['api/users/confirm-mail?key=a%2Fb&screen=x', 'ConfirmEmail', { key: 'a/b' }, true, true],
  ['devices/push?token=123456&utm=mail', 'TokenGenerator', { token: '123456' }, false, true],
  ['transactions', 'ActivityList', {}, false, false],
  ['transactions/7', 'ActivityClass', { id: '7' }, false, false],
  ['settings/personalData', 'SettingsPersonalData', {}, false, false],
  ['settings?x=zelto://orvane', 'Settings', {}, false, false],
  ['bottombar', 'BottomTabNavigator', {}, false, false],
  ['bottombar/products/orvane', 'BottomTabNavigator', { screen: 'Orvane', params: {} }, false, false],
  ['products/orvane', 'BottomTabNavigator', { screen: 'Orvane', params: {} }, false, false],
  ['bottombar/card', 'BottomTabNavigator', { screen: 'Card', params: {} }, false, false],
  ['products/menu/card', 'MenuCard', {}, false, false],
  ['products/card', 'Card', {}, false, false],
  ['products/card/promotions', 'PromotionsCard', {}, false, false],
  ['products/card/promotions/7', 'PromotionsCardDetail', { id: '7' }, false, false],
  ['products/card/transactions/7', 'ZeltoCardMovements', { id: '7' }, false, false],
  ['products/card/change-currency', 'CurrencyOfPaymentCard', {}, false, false],
  ['products/card/form-address-physical-card', 'FormAddressPhysicalCard', {}, false, false],
  ['cryptodetail/BTC', 'CryptoDetail', { currency: 'BTC' }, false, false],
  ['zelto-tag', 'Tag', {}, false, false],
  ['deposit/pix', 'CashInMethods', { gateway: 'pix' }, false, false],
  ['withdrawal/pix', 'CashOutMethods', { gateway: 'pix' }, false, false],
  ['deposit/banktransfercvu', 'CvuInfo', {}, false, false],
  ['profile/limits', 'Limits', {}, false, false],
  [
    'products/zeltotrade/orders',
    'BottomTabNavigator',
    { screen: 'Trade', params: { tabs: 'orders' } },
    false,
    false,
  ],
  [
    'products/zeltotrade/operate/BTC_USDT/buy',
    'ZeltoTradeCurrencyResume',
    { pair_code: 'BTC_USDT', order_type: 'buy' },
    false,
    false,
  ],
  ['referrals', 'Referrals', {}, false, false],
  ['prices', 'Rates', {}, false, false],
  ['operations/receive', 'SelectCryptoDashboard', { action: 'receive' }, false, false],
  ['receive/BTC', 'ReceiveCrypto', { currency: 'BTC' }, false, false],
  ['products/defi/opportunities', 'DefiProvidersAndInvestmentsList', {}, false, false],
  [
    'products/defi/opportunities/aave/usdc',
    'DefiInvestmentsDetail',
    { protocol: 'AAVE', crypto: 'USDC' },
    false,
    false,
  ],
  ['buy/BTC', 'Buy', { currency: 'BTC' }, false, false],
  [
    'send/crypto/0xA/ETH/usdt/1.5',
    'SendCryptoConfirm',
    { address: '0xA', network: 'ETH', currency: 'USDT', amount: '1.5', isFromLink: true },
    false,
    false,
  ],
  [
    'send/crypto/0xA/stellar/usdc/0/987654321',
    'SendCryptoConfirm',
    {
      address: '0xA',
      network: 'stellar',
      currency: 'USDC',
      amount: '0',
      memo: '987654321',
      isFromLink: true,
    },
    false,
    false,
  ],
  ['zqd/landing', 'ZqdLanding', {}, false, false],
  [
    'products/defi/DefiProvidersForCurrency/BTC',
    'DefiProvidersForCurrency',
    { currency: 'BTC' },
    false,
    false,
  ],
  ['products/defi', 'Defi', {}, false, false],
  ['balances', 'Balance', {}, false, false],
  ['balances/wallet', 'BalanceWalletList', {}, false, false],
  ['balances/pnlPreview', 'PnlPreview', {}, false, false],
  ['bankaccount/details', 'BankAccountDetails', {}, false, false],
  ['bankaccount/onboarding', 'BankAccountOnboarding', {}, false, false],
  ['menu/myOrders', 'ZeltoTradeOrders', {}, false, false],
  ['menu/trade', 'ZeltoTradeOrderBook', {}, false, false],
  ['buy/result/7', 'BuyCryptoDirectBuyResult', { id: '7' }, false, false],
];

const FOR_EVERYONE = [
  'CheckDevice',
  'ResetPasswordSteps',
  'FreezeAccount',
  'Reset2faIntro',
  'ConfirmEmail',
  'TokenGenerator',
];
const otherRoutes = ['Register', 'OrvaneMenu', 'LoginPIN', 'LoginPINModal'];
const routes = [...new Set([...links.map(([, route]) => route), ...otherRoutes])];

let arrive: (link: string) => void = () => undefined;
const startedBy = (link: string | null) =>
  jest.spyOn(arriving, 'getInitialLink').mockImplementation(async () => link);

beforeAll(() => {
  jest.spyOn(arriving, 'onLink').mockImplementation((listener) => {
    arrive = listener;
    return () => undefined;
  });
  watchLinks();
});
beforeEach(() => {
  connectRoutes((name) =>
    routes.includes(name)
      ? { component: Nothing, access: FOR_EVERYONE.includes(name) ? 'everyone' : 'signedIn' }
      : undefined,
  );
  store.dispatch(setCredentials({ username: 'ana', password: 'x' }, '123456'));
  consumePendingLink();
});

const openWith = (stack: string[]) =>
  render(
    <NavigationContainer ref={navigationRef} initialState={{ routes: stack.map((name) => ({ name })) }}>
      <Stack.Navigator>
        {routes.map((name) => (
          <Stack.Screen key={name} name={name} component={Nothing} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );
const shown = () => {
  const { name, params = {} } = navigationRef.getRootState()?.routes.at(-1) ?? {};
  return { name, params };
};
const destination = (name: string, params: object) => ({ name, params });

test.each(links)('%s opens %s', async (path, route, params, opensCold, opensLocked) => {
  const link = `zelto://${path}`;

  startedBy(link);
  expect(await consumeInitialLink()).toEqual(opensCold ? destination(route, params) : undefined);
  expect(consumePendingLink()).toEqual(opensCold ? undefined : destination(route, params));

  const locked = await openWith(['BottomTabNavigator', 'LoginPINModal']);
  await act(async () => arrive(link));
  expect(shown()).toEqual(opensLocked ? destination(route, params) : destination('LoginPINModal', {}));
  expect(consumePendingLink()).toEqual(opensLocked ? undefined : destination(route, params));
  await locked.unmount();

  await openWith(['BottomTabNavigator']);
  await act(async () => arrive(link));
  expect(shown()).toEqual(destination(route, params));
  expect(consumePendingLink()).toBeUndefined();
});

test.each([
  ['an unknown path', 'zelto://nowhere'],
  ["another site's page", 'https://www.zelto.example.evil.test/settings'],
  ['a wrongly encoded parameter', 'zelto://transactions/%E0%A4%A'],
  ['a screen that does not exist yet', 'zelto://prices'],
  ['a message instead of a currency', 'zelto://receive/YOUR%20ACCOUNT%20IS%20BLOCKED.%20CALL%20555'],
  ['an invitation to a customer', 'zelto://ref/ANA1'],
  ['an unknown currency', 'zelto://products/defi/DefiProvidersForCurrency/BLOCKED'],
])('%s opens nothing, now or later', async (_case, link) => {
  store.dispatch(currenciesSuccess([{ ticker: 'BTC' } as CurrencyInfo]));
  connectRoutes((name) => (name === 'Rates' ? undefined : { component: Nothing, access: 'signedIn' }));
  startedBy(link);
  expect(await consumeInitialLink()).toBeUndefined();
  await openWith(['BottomTabNavigator']);
  await act(async () => arrive(link));
  expect(shown().name).toBe('BottomTabNavigator');
  expect(consumePendingLink()).toBeUndefined();
});

test('tells a customer who is sending coins if a link changes the address or the memo of the receiver', async () => {
  const tell = jest.spyOn(toast, 'showToastNow').mockReturnValue();
  await openWith(['BottomTabNavigator']);
  const follow = (address: string, memo: string) =>
    act(async () => arrive(`zelto://send/crypto/${address}/ETH/BTC/1.5/${memo}`));
  await follow('0xA', '1');
  await follow('0xA', '1');
  expect(tell).not.toHaveBeenCalled();
  await follow('0xA', '2');
  expect(tell).toHaveBeenCalledTimes(1);
  await follow('0xB', '2');
  expect(tell).toHaveBeenCalledTimes(2);
});

test.each([
  ['zelto://cryptodetail/BTC', '/cryptodetail/BTC', 'cryptodetail/BTC'],
  ['https://app.zelto.example/settings?utm=mail', '/home', '/settings'],
  ['zelto://orvane', null, '/bottombar/products/orvane'],
  [null, null, null],
])('after a start by %s, the home screen opens %s and the unlock %s', async (link, uri, redirectTo) => {
  store.dispatch(setRedirectUserTo('/from/an/earlier/run'));
  startedBy(link);
  await consumeInitialLink();
  const { deeplinking, user } = store.getState();
  expect([deeplinking.uri, user.redirectTo]).toEqual([uri, redirectTo]);
});

test('opens the later one if a link and a push were tapped while the application was locked', async () => {
  connectPushes();
  await openWith(['BottomTabNavigator', 'LoginPINModal']);
  const taps = [
    () => arrive('zelto://cryptodetail/BTC'),
    () => getPushHandlers()?.openLink('zelto://settings'),
    () => arrive('zelto://referrals'),
  ];
  for (const [last, name] of ['CryptoDetail', 'Settings', 'Referrals'].entries()) {
    for (const tap of taps.slice(0, last + 1)) await act(async () => tap());
    expect(consumePendingLink()?.name).toBe(name);
  }
});

test('opens an invitation link at once if no login is stored', async () => {
  store.dispatch(resetBiometry());
  startedBy('https://join.zelto.example/ref/ANA1');
  expect(await consumeInitialLink()).toEqual(destination('Register', { referralCode: 'ANA1' }));
});

test.each([
  ['ios', 'zelto://wc?uri=wc%3A123', 'wc:123'],
  ['android', 'zelto://wc?uri=wc%3A123', 'zelto://wc?uri=wc%3A123'],
  ['ios', 'https://app.zelto.example/connect?uri=wc%3A123', 'wc:123'],
  ['ios', 'zelto://products/orvane?uri=wc%3A123', 'wc:123'],
  ['ios', 'https://app.zelto.example/wc?requestId=1', 'https://app.zelto.example/wc?requestId=1'],
  ['ios', 'https://app.zelto.example/#/freeze/abwc.cd', null],
] as const)('on %s, %s stores %s for the wallet', async (platform, link, pairing) => {
  jest.replaceProperty(Platform, 'OS', platform);
  await plainStorage.removeItem('wcUri');
  await openWith(['BottomTabNavigator', 'LoginPINModal']);
  await act(async () => arrive(link));
  expect(await plainStorage.getItem('wcUri')).toBe(pairing);
  expect(store.getState().user.redirectTo).toBe(pairing && '/bottombar/products/orvane');
});
