import type { NorvelaSvgName } from '@zelto/norvela';
import { countryCodes, kycSchemas } from '@/lib/core/basics';
import { deepLinks } from '@/store/constants/links';
import { operationGroups } from '@/store/constants/operations';
import type { OfferedAction } from '@/store/slices/currencies';

/** Data that decides which rows a customer sees. */
export interface SettingsFacts {
  /** Undefined until the account is loaded. Rows that depend on the country are hidden until then. */
  country?: string;
  isFullValidated: boolean;
  /** The identity is verified far enough to use the account. */
  isAllowed: boolean;
  validationLevel?: number;
  hasReferralAddress: boolean;
  hasGenerator: boolean;
  /** Operations that the exchange offers for any of its currencies. */
  offers: readonly Pick<OfferedAction, 'action' | 'enabled'>[];
  hasCvu: boolean;
  hasLimits: boolean;
  hasUsdAccount: boolean;
  /** Dollar accounts can't be opened yet, but the customer can request access. */
  hasUsdBeta: boolean;
  hasDepositConversion: boolean;
  hasReferrals: boolean;
  hasDarkMode: boolean;
}

const { ARGENTINA, COLOMBIA, SPAIN } = countryCodes;

const hasOfferedAction = ({ offers }: SettingsFacts, ...actions: readonly string[]) =>
  offers.some(({ action, enabled }) => enabled && actions.includes(action));
const isArgentine = ({ country }: SettingsFacts) => country === ARGENTINA;
const isCountryKnown = ({ country }: SettingsFacts) => country !== undefined;
const hasPromotions = (facts: SettingsFacts) =>
  isCountryKnown(facts) && facts.country !== COLOMBIA && facts.country !== SPAIN;
const isUnverified = (facts: SettingsFacts) => isCountryKnown(facts) && !facts.isAllowed;

interface Row {
  name: string;
  group: 'account' | 'preferences' | 'security' | 'general';
  titleKey: string;
  icon: NorvelaSvgName;
  isShown?: (facts: SettingsFacts) => boolean;
}

const rows = [
  {
    name: 'account-state',
    group: 'account',
    titleKey: 'settings_verify_account',
    icon: 'Check',
    isShown: (facts) => isCountryKnown(facts) && !facts.isFullValidated,
  },
  {
    name: 'personal-data',
    group: 'account',
    titleKey: 'personal_data',
    icon: 'Person',
    isShown: (facts) => !isUnverified(facts),
  },
  {
    name: 'personal-data',
    group: 'account',
    titleKey: 'settings_personal_data_row_non_validate',
    icon: 'Person',
    isShown: isUnverified,
  },
  {
    name: 'cvu',
    group: 'account',
    titleKey: 'cvu',
    icon: 'Key',
    isShown: (facts) => facts.hasCvu && isArgentine(facts),
  },
  {
    name: 'savings-account',
    group: 'account',
    titleKey: 'bank_account_create_usd_settings_title',
    icon: 'Money',
    isShown: ({ hasUsdAccount, hasUsdBeta }) => hasUsdAccount || hasUsdBeta,
  },
  {
    name: 'deposit-currency',
    group: 'account',
    titleKey: 'deposit_currency_title',
    icon: 'CurrencyExchange',
    isShown: (facts) =>
      isCountryKnown(facts) && facts.hasDepositConversion && hasOfferedAction(facts, 'DEPOSIT_CONVERSION'),
  },
  { name: 'reference-currency', group: 'account', titleKey: 'reference_currency_title', icon: 'Eye' },
  { name: 'change-password', group: 'account', titleKey: 'change_password', icon: 'Key' },
  {
    name: 'bank-accounts',
    group: 'account',
    titleKey: 'bank_accounts',
    icon: 'Bank',
    isShown: (facts) => hasOfferedAction(facts, ...operationGroups.BANKS_ACTIONS),
  },
  {
    name: 'tax-payer',
    group: 'account',
    titleKey: 'registered_person',
    icon: 'RespInscripto',
    isShown: isArgentine,
  },
  {
    name: 'limits',
    group: 'account',
    titleKey: 'limits',
    icon: 'DoNotDisturbOn',
    isShown: ({ hasLimits, isAllowed }) => hasLimits && isAllowed,
  },
  { name: 'language', group: 'preferences', titleKey: 'language', icon: 'Language' },
  {
    name: 'dark-mode',
    group: 'preferences',
    titleKey: 'profile_dark_mode_row_title',
    icon: 'DarkMode',
    isShown: ({ hasDarkMode }) => hasDarkMode,
  },
  {
    name: 'generator',
    group: 'security',
    titleKey: 'check_token_generator',
    icon: 'ZeltoCode',
    isShown: ({ hasGenerator }) => hasGenerator,
  },
  {
    name: 'prooft-of-reserves',
    group: 'security',
    titleKey: 'settings-row-title-proof-of-reserves',
    icon: 'Credits',
  },
  { name: 'unlock', group: 'security', titleKey: 'unlock_method', icon: 'Lock' },
  { name: '2fa', group: 'security', titleKey: 'double_authentication_factor', icon: 'Hashtag' },
  {
    name: 'referrals',
    group: 'general',
    titleKey: 'referrals',
    icon: 'Contacts',
    isShown: (facts) =>
      facts.hasReferrals &&
      facts.hasReferralAddress &&
      facts.validationLevel === kycSchemas.MAX_VALIDATION_LEVEL &&
      hasPromotions(facts),
  },
  {
    name: 'promo',
    group: 'general',
    titleKey: 'promotions_settings_label',
    icon: 'LocalActivity',
    isShown: hasPromotions,
  },
  { name: 'help', group: 'general', titleKey: 'help_center', icon: 'Question' },
  { name: 'terms', group: 'general', titleKey: 'disclaimer', icon: 'Note' },
  { name: 'ticket', group: 'general', titleKey: 'send_question', icon: 'ChatBubble' },
  {
    name: 'disassociate',
    group: 'general',
    titleKey: 'sign_out_account',
    icon: 'Error',
    isShown: isArgentine,
  },
] as const satisfies readonly Row[];

type SettingsRow = (typeof rows)[number];
export type RowName = SettingsRow['name'];

/** Returns the rows of a group that the customer sees, in display order. */
export const getVisibleRows = (group: Row['group'], facts: SettingsFacts): SettingsRow[] =>
  rows.filter((row) => row.group === group && (!('isShown' in row) || row.isShown(facts)));

/**
 * Screens that a link to the profile may open. Anybody can write such a link, so only the screens that the
 * application's own deep links name are allowed.
 */
const linkableScreens = new Set(
  deepLinks.flatMap(({ address, params }) => (address === 'Settings' && params?.link ? [params.link] : [])),
);
export const isLinkableScreen = (route: string): boolean => linkableScreens.has(route);
