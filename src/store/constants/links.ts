import { defaultCountry, findCountry } from '@/lib/core/countries';
import { settings } from '@/settings';

/** Host names, without scheme. */
export const domains = {
  ZELTO_DOMAIN: settings.domains.website,
  APP_DOMAIN: settings.domains.webApplication,
  PELNA_DOMAIN: settings.domains.authentication,
  JOIN_DOMAIN: settings.domains.join,
} as const;

export const storeIds = {
  BUNDLE_ID_ANDROID: settings.storeIds.android,
  BUNDLE_ID_IOS: settings.storeIds.ios,
} as const;

const pagesOf = (country?: string | null) => (findCountry(country) ?? defaultCountry).pages;

const legalPage = (name: 'terms' | 'privacy') => (country?: string | null) =>
  `${settings.pages.legal}/${name}-${pagesOf(country).legal}`;

export const TERMS_BY_COUNTRY = legalPage('terms');
/** The terms of an account, on the public web site. */
export const ACCOUNT_TERMS_BY_COUNTRY = (country?: string) =>
  `${settings.pages.website}/${pagesOf(country).accountTerms}/`;
export const TERMS_PRIVACY_BY_COUNTRY = legalPage('privacy');
export const HELP_BY_COUNTRY = (country?: string | null) =>
  !country || country === 'AR'
    ? settings.pages.help
    : settings.pages.helpOfCountry.replace('{country}', country.toLowerCase());
export const LINK_CVU_PRIVACY_POLICIES = `${settings.pages.legal}/privacy-cvu`;
/** The information about risks that the Spanish authority requires for investors. */
export const LINK_CRYPTO_RISKS_SPAIN = `${settings.pages.legal}/risks-es`;

export interface DeepLink {
  /** Path of the link. Upper and lower case don't matter. */
  id: string;
  /** The tab to open, unless `params.link` is a screen that can be opened directly. */
  address: string;
  /** `link` is the screen to open. The other parameters are passed to that screen. */
  params?: {
    link?: string | null;
    extraParam?: string;
    source?: string;
    /** The operation for which a currency is chosen. */
    action?: string;
  };
}

const ofSettings = { extraParam: 'Settings', source: 'Settings' };

export const deepLinks: readonly DeepLink[] = [
  { id: '/Prices', address: 'Wallet', params: { link: 'Prices' } },
  { id: '/Card', address: 'Card' },
  { id: '/Profile', address: 'Settings', params: { link: null } },
  { id: '/Referrals', address: 'Settings', params: { link: 'Referrals', ...ofSettings } },
  { id: '/Limits', address: 'Settings', params: { link: 'Limits', ...ofSettings } },
  { id: '/Dashboard', address: 'Dashboard', params: {} },
  { id: '/Deposit', address: 'Dashboard', params: { link: 'CashInMethods' } },
  { id: '/DepositCVU', address: 'Dashboard', params: { link: 'CvuInfo' } },
  { id: '/DepositBankTransfer', address: 'Dashboard', params: { link: 'CashInAmount' } },
  { id: '/DepositCash', address: 'Dashboard', params: { link: 'CashInAmount' } },
  { id: '/Security', address: 'Settings', params: { link: 'UnlockSettings' } },
  { id: '/Bank-Accounts', address: 'Settings', params: { link: 'BankAccounts', ...ofSettings } },
  { id: '/DEEPLINK_PROCESS_VERSION', address: 'Dashboard', params: { link: 'Version' } },
  { id: '/Swap', address: 'Dashboard', params: { link: 'Swap', action: 'SWAP' } },
  { id: '/Receive', address: 'Dashboard', params: { link: 'SelectCryptoDashboard', action: 'RECEIVE' } },
  { id: '/Send', address: 'Dashboard', params: { link: 'SelectCryptoDashboard', action: 'SEND' } },
  { id: '/ProfileTag', address: 'Settings', params: { link: 'TagEditZeltoTag' } },
  { id: '/ProfileMisions', address: 'Settings', params: { link: 'ZltHome' } },
  { id: '/ProfileCvu', address: 'Settings', params: { link: 'CvuInfo' } },
  { id: '/ProfilePassword', address: 'Settings', params: { link: 'ChangePasswordSteps' } },
  { id: '/ProfilePersonalData', address: 'Settings', params: { link: 'SettingsPersonalData' } },
  { id: '/ProfilePromoCode', address: 'Settings', params: { link: 'PromoCode' } },
  { id: '/ProfileSupport', address: 'Settings', params: { link: 'SupportSubmitTicket' } },
];
