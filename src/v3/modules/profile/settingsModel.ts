import type { NorvelaSvgName } from '@zelto/norvela';
import type { KnownDestination } from '@/app/shared/navigation';
import { countryCodes } from '@/lib/core/countries';
import { kycSchemas } from '@/lib/core/identityCheckStatus';
import { deepLinks } from '@/store/constants/links';
import { operationGroups } from '@/store/constants/operations';
import type { OfferedAction } from '@/store/slices/currencies';
import { SettingsEvents } from './services/settingsEvents';

/** Data that decides which rows a customer sees. */
export interface RowConditions {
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

const hasOfferedAction = ({ offers }: RowConditions, ...actions: readonly string[]) =>
  offers.some(({ action, enabled }) => enabled && actions.includes(action));
const isArgentine = ({ country }: RowConditions) => country === ARGENTINA;
const isCountryLoaded = ({ country }: RowConditions) => country !== undefined;
export const hasPromotions = (conditions: RowConditions) =>
  isCountryLoaded(conditions) && conditions.country !== COLOMBIA && conditions.country !== SPAIN;
const isUnverified = (conditions: RowConditions) => isCountryLoaded(conditions) && !conditions.isAllowed;

/** What a row can do besides opening a screen. `useSettings` has a function for each. */
export type RowAction =
  | 'openCvu'
  | 'openUsdAccount'
  | 'openReserves'
  | 'openReferrals'
  | 'openPromotion'
  | 'openHelp'
  | 'openTerms';

interface Row {
  name: string;
  group: 'account' | 'preferences' | 'security' | 'general';
  titleKey: string;
  icon: NorvelaSvgName;
  /** The screen that a press opens, or another action. With `control`, the row ends in a control instead. */
  press: KnownDestination | RowAction | 'control';
  /** Analytics event of a press. Two actions send one themselves: `openUsdAccount` and `openPromotion`. */
  event?: string;
  isShown?: (conditions: RowConditions) => boolean;
}

const rows = [
  {
    name: 'account-state',
    group: 'account',
    titleKey: 'settings_verify_account',
    icon: 'Check',
    press: { name: 'AccountState' },
    isShown: (conditions) => isCountryLoaded(conditions) && !conditions.isFullValidated,
  },
  {
    name: 'personal-data',
    group: 'account',
    titleKey: 'personal_data',
    icon: 'Person',
    press: { name: 'SettingsPersonalData' },
    event: SettingsEvents.SELECT_PROFILE_PERSONAL_DATA,
    isShown: (conditions) => !isUnverified(conditions),
  },
  {
    name: 'personal-data',
    group: 'account',
    titleKey: 'settings_personal_data_row_non_validate',
    icon: 'Person',
    press: { name: 'SettingsPersonalData' },
    event: SettingsEvents.SELECT_PROFILE_PERSONAL_DATA,
    isShown: isUnverified,
  },
  {
    name: 'cvu',
    group: 'account',
    titleKey: 'cvu',
    icon: 'Key',
    press: 'openCvu',
    event: SettingsEvents.SELECT_PROFILE_CVU,
    isShown: (conditions) => conditions.hasCvu && isArgentine(conditions),
  },
  {
    name: 'savings-account',
    group: 'account',
    titleKey: 'bank_account_create_usd_settings_title',
    icon: 'Money',
    press: 'openUsdAccount',
    isShown: ({ hasUsdAccount, hasUsdBeta }) => hasUsdAccount || hasUsdBeta,
  },
  {
    name: 'deposit-currency',
    group: 'account',
    titleKey: 'deposit_currency_title',
    icon: 'CurrencyExchange',
    press: 'control',
    isShown: (conditions) =>
      isCountryLoaded(conditions) &&
      conditions.hasDepositConversion &&
      hasOfferedAction(conditions, 'DEPOSIT_CONVERSION'),
  },
  {
    name: 'reference-currency',
    group: 'account',
    titleKey: 'reference_currency_title',
    icon: 'Eye',
    press: 'control',
  },
  {
    name: 'change-password',
    group: 'account',
    titleKey: 'change_password',
    icon: 'Key',
    press: { name: 'ChangePasswordSteps' },
    event: SettingsEvents.SELECT_PROFILE_CHANGE_PASSWORD,
  },
  {
    name: 'bank-accounts',
    group: 'account',
    titleKey: 'bank_accounts',
    icon: 'Bank',
    press: { name: 'AccountsList' },
    event: SettingsEvents.SELECT_PROFILE_BANK_ACCOUNT,
    isShown: (conditions) => hasOfferedAction(conditions, ...operationGroups.BANKS_ACTIONS),
  },
  {
    name: 'tax-payer',
    group: 'account',
    titleKey: 'registered_person',
    icon: 'RespInscripto',
    press: { name: 'RegTaxPayer' },
    event: SettingsEvents.SELECT_PROFILE_AFIP_CONDITION,
    isShown: isArgentine,
  },
  {
    name: 'limits',
    group: 'account',
    titleKey: 'limits',
    icon: 'DoNotDisturbOn',
    press: { name: 'Limits' },
    event: SettingsEvents.SELECT_PROFILE_LIMITS,
    isShown: ({ hasLimits, isAllowed }) => hasLimits && isAllowed,
  },
  { name: 'language', group: 'preferences', titleKey: 'language', icon: 'Language', press: 'control' },
  {
    name: 'dark-mode',
    group: 'preferences',
    titleKey: 'profile_dark_mode_row_title',
    icon: 'DarkMode',
    press: 'control',
    isShown: ({ hasDarkMode }) => hasDarkMode,
  },
  {
    name: 'generator',
    group: 'security',
    titleKey: 'check_token_generator',
    icon: 'ZeltoCode',
    press: { name: 'TokenGenerator', params: { fromSettings: true } },
    event: SettingsEvents.SELECT_PROFILE_SECURITY,
    isShown: ({ hasGenerator }) => hasGenerator,
  },
  {
    name: 'prooft-of-reserves',
    group: 'security',
    titleKey: 'settings-row-title-proof-of-reserves',
    icon: 'Credits',
    press: 'openReserves',
    event: SettingsEvents.SELECT_PROFILE_PROOF_OF_RESERVE,
  },
  {
    name: 'unlock',
    group: 'security',
    titleKey: 'unlock_method',
    icon: 'Lock',
    press: { name: 'UnlockSettings' },
  },
  {
    name: '2fa',
    group: 'security',
    titleKey: 'double_authentication_factor',
    icon: 'Hashtag',
    press: { name: 'ListMethods2fa' },
  },
  {
    name: 'referrals',
    group: 'general',
    titleKey: 'referrals',
    icon: 'Contacts',
    press: 'openReferrals',
    event: SettingsEvents.SELECT_PROFILE_REFERRALS,
    isShown: (conditions) =>
      conditions.hasReferrals &&
      conditions.hasReferralAddress &&
      conditions.validationLevel === kycSchemas.MAX_VALIDATION_LEVEL &&
      hasPromotions(conditions),
  },
  {
    name: 'promo',
    group: 'general',
    titleKey: 'promotions_settings_label',
    icon: 'LocalActivity',
    press: 'openPromotion',
    isShown: hasPromotions,
  },
  { name: 'help', group: 'general', titleKey: 'help_center', icon: 'Question', press: 'openHelp' },
  {
    name: 'terms',
    group: 'general',
    titleKey: 'disclaimer',
    icon: 'Note',
    press: 'openTerms',
    event: SettingsEvents.SELECT_PROFILE_TYC,
  },
  {
    name: 'ticket',
    group: 'general',
    titleKey: 'send_question',
    icon: 'ChatBubble',
    press: { name: 'SupportSubmitTicket' },
    event: SettingsEvents.SELECT_PROFILE_SUPPORT,
  },
  {
    name: 'disassociate',
    group: 'general',
    titleKey: 'sign_out_account',
    icon: 'Error',
    press: { name: 'SettingsDisassociateAccount' },
    event: SettingsEvents.SELECT_PROFILE_ELIMINATE,
    isShown: isArgentine,
  },
] as const satisfies readonly Row[];

type AnyRow = (typeof rows)[number];
export type RowName = AnyRow['name'];
/** Names of the rows that end in a control of their own. */
export type ControlRowName = Extract<AnyRow, { press: 'control' }>['name'];
export type SettingsRow = Row & { name: RowName };

/** Returns the rows of a group that the customer sees, in display order. */
export const getVisibleRows = (group: Row['group'], conditions: RowConditions): SettingsRow[] =>
  rows.filter((row: SettingsRow) => row.group === group && (!row.isShown || row.isShown(conditions)));

/** Screens that the profile's parameter `link` may open: those that the application's own deep links name. */
const linkableScreens = new Set(
  deepLinks.flatMap(({ address, params }) => (address === 'Settings' && params?.link ? [params.link] : [])),
);
export const isLinkableScreen = (route: string): boolean => linkableScreens.has(route);
