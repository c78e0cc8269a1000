import { operationScreens } from '@/store/constants/operations';

export interface LinkRow {
  /** The route that the path opens, or the tab when `isTab` is set. */
  route: string;
  /** A segment after a colon is a parameter of the route; a question mark makes it optional. */
  path: string;
  isTab?: true;
  /**
   * For a screen on which the customer only makes a choice: returns the route that follows. The link works
   * only if that route exists, too.
   */
  leadsTo?: (params: Readonly<Record<string, string>>) => string | undefined;
  /** Parameters that links write in any case and screens expect in capitals. */
  inCapitals?: readonly string[];
  /** Query parameters that are passed to the route. All others are dropped. */
  query?: readonly string[];
  /** Parameters that the route gets with every such link. */
  params?: Readonly<Record<string, unknown>>;
}

export const DEEPLINKING_HOME = '/home';
const DEEPLINKING_BOTTOM_BAR = '/bottombar';
const DEEPLINKING_ORVANE = '/products/orvane';
const DEEPLINKING_BANK_ACCOUNT_DETAILS = '/bankaccount/details';
export const DEEPLINKING_BANK_ACCOUNT_ONBOARDING = '/bankaccount/onboarding';

/** Path of the Web3 wallet's tab. */
export const WALLET_PATH = `${DEEPLINKING_BOTTOM_BAR}${DEEPLINKING_ORVANE}`;

/** The route of each link, those in e-mails about the account first. No link opens a web view. */
export const linkTable: readonly LinkRow[] = [
  { route: 'CheckDevice', path: 'authentication/complete-login/:uuid' },
  { route: 'ResetPasswordSteps', path: 'api/users/reset-password/:uuid' },
  { route: 'FreezeAccount', path: '#/freeze/:jwt' },
  { route: 'QuessaUpgrade', path: '#/quessa-upgrade/:referral?' },
  { route: 'Reset2faIntro', path: 'api/v2/2fa/reset/:uuid' },
  { route: 'Register', path: 'ref/:referralCode' },
  { route: 'ConfirmEmail', path: 'api/users/confirm-mail', query: ['key'] },
  { route: 'TokenGenerator', path: 'devices/push', query: ['token'] },
  { route: 'ActivityList', path: '/transactions' },
  { route: 'ActivityClass', path: '/transactions/:id' },
  { route: 'SettingsPersonalData', path: '/settings/personalData' },
  { route: 'Settings', path: '/settings' },
  { route: 'BottomTabNavigator', path: DEEPLINKING_BOTTOM_BAR },
  { route: 'Orvane', isTab: true, path: WALLET_PATH },
  { route: 'Card', isTab: true, path: `${DEEPLINKING_BOTTOM_BAR}/card` },
  { route: 'MenuCard', path: '/products/menu/card' },
  { route: 'Card', path: '/products/card' },
  { route: 'PromotionsCard', path: '/products/card/promotions' },
  { route: 'PromotionsCardDetail', path: '/products/card/promotions/:id' },
  { route: 'ZeltoCardMovements', path: '/products/card/transactions/:id' },
  { route: 'CurrencyOfPaymentCard', path: '/products/card/change-currency' },
  { route: 'FormAddressPhysicalCard', path: '/products/card/form-address-physical-card' },
  { route: 'CryptoDetail', path: '/cryptodetail/:currency', inCapitals: ['currency'] },
  { route: 'Tag', path: '/zelto-tag' },
  { route: 'CashInMethods', path: '/deposit/:gateway' },
  { route: 'CashOutMethods', path: '/withdrawal/:gateway' },
  { route: 'CvuInfo', path: '/deposit/banktransfercvu' },
  { route: 'Limits', path: '/profile/limits' },
  { route: 'Trade', isTab: true, path: '/products/zeltotrade/:tabs' },
  { route: 'ZeltoTradeCurrencyResume', path: '/products/zeltotrade/operate/:pair_code/:order_type' },
  { route: 'Referrals', path: '/referrals' },
  { route: 'Rates', path: '/prices' },
  {
    route: 'SelectCryptoDashboard',
    path: '/operations/:action',
    leadsTo: ({ action = '' }) => operationScreens.screens[action.toUpperCase()],
  },
  { route: 'ReceiveCrypto', path: '/receive/:currency', inCapitals: ['currency'] },
  { route: 'DefiProvidersAndInvestmentsList', path: '/products/defi/opportunities' },
  {
    route: 'DefiInvestmentsDetail',
    path: '/products/defi/opportunities/:protocol/:crypto',
    inCapitals: ['protocol', 'crypto'],
  },
  { route: 'Buy', path: '/buy/:currency', inCapitals: ['currency'] },
  {
    route: 'SendCryptoConfirm',
    path: '/send/crypto/:address/:network/:currency/:amount/:memo?',
    inCapitals: ['currency'],
    params: { isFromLink: true },
  },
  { route: 'ZqdLanding', path: '/zqd/landing' },
  { route: 'DefiProvidersForCurrency', path: '/products/defi/DefiProvidersForCurrency/:currency' },
  { route: 'Defi', path: '/products/defi' },
  { route: 'Balance', path: '/balances' },
  { route: 'BalanceWalletList', path: '/balances/wallet' },
  { route: 'PnlPreview', path: '/balances/pnlPreview' },
  {
    route: 'BankAccountDetails',
    path: DEEPLINKING_BANK_ACCOUNT_DETAILS,
    query: ['showLimits', 'isGoBack'],
  },
  { route: 'BankAccountOnboarding', path: DEEPLINKING_BANK_ACCOUNT_ONBOARDING },
  { route: 'ZeltoTradeOrders', path: '/menu/myOrders' },
  { route: 'ZeltoTradeOrderBook', path: '/menu/trade' },
  { route: 'BuyCryptoDirectBuyResult', path: '/buy/result/:id' },
];
