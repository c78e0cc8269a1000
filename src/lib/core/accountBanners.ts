import { countryLists, DEFAULT_DEPOSIT_SCREEN, depositScreens, gateways } from './basics';
import type { AccountSlice, BalanceSlice, Translate, ValidationSlice } from './host';
import { getQueryParams } from './strings';
import {
  getValidationStatus,
  type OutdatedState,
  statusCodes,
  withCompletionGrace,
  withFirstDeposit,
} from './validationStatus';

/** The colours that a banner takes from the current theme. */
interface BannerTheme {
  stroke: { primary: string; error: string };
  bg: { primaryLight: string; errorLight: string };
  textColor: { error: string };
}

interface BannerParams {
  text: string;
  LinkText?: string;
  /** Screen that a press on the banner opens. */
  link: { route: string; params?: Record<string, unknown> };
  canClose: boolean;
  /** Name in the image registry. */
  Icon: string;
  /** "primary" or a colour. */
  color?: string;
  borderColor: string;
  backgroundColor: string;
}

type BannerKind = 'start' | 'processing' | 'rejected' | 'full';

const bannerKinds: Readonly<Record<string, BannerKind>> = {
  [statusCodes.unreviewed]: 'start',
  [statusCodes.waitingData]: 'start',
  [statusCodes.provider]: 'processing',
  [statusCodes.processing]: 'processing',
  [statusCodes.shortProcessing]: 'processing',
  [statusCodes.fullProcessing]: 'processing',
  [statusCodes.disapproved]: 'rejected',
  [statusCodes.fullDisapproved]: 'rejected',
  [statusCodes.fullWaiting]: 'full',
  [statusCodes.shortValidation]: 'full',
  [statusCodes.shortFifteen]: 'full',
};

function primaryLook(theme: BannerTheme) {
  return {
    Icon: 'ReminderAlert',
    color: 'primary',
    borderColor: theme.stroke.primary,
    backgroundColor: theme.bg.primaryLight,
  };
}

function errorLook(theme: BannerTheme) {
  return {
    Icon: 'ReminderRejected',
    color: theme.textColor.error,
    borderColor: theme.stroke.error,
    backgroundColor: theme.bg.errorLight,
  };
}

function buildBanner(kind: BannerKind, { account, validation, theme, t }: BannerInput): BannerParams {
  const params = { origin: 'home' };
  if (kind === 'processing') {
    const estimated = validation.estimatedTime;
    return {
      ...primaryLook(theme),
      Icon: 'ReminderWatch',
      color: undefined,
      text: estimated ? t('reminder_text_proccessing', { estimated }) : t('reminder_text_reviewing'),
      link: { route: 'AccountState', params },
      canClose: true,
    };
  }
  const startLink = account.data?.needs_revalidation_kyc ? 'reminder_text_restart' : 'reminder_link_start';
  const texts = {
    start: ['reminder_text_start', startLink],
    rejected: ['reminder_text_rejected', 'reminder_link_rejected'],
    full: ['reminder_text_full', 'reminder_link_full'],
  } as const;
  const [text, linkText] = texts[kind];
  return {
    ...(kind === 'rejected' ? errorLook(theme) : primaryLook(theme)),
    text: t(text),
    LinkText: t(linkText),
    link: { route: 'AccountValidation', params },
    canClose: false,
  };
}

interface BannerInput {
  account: AccountSlice;
  balance: BalanceSlice;
  validation: ValidationSlice;
  /** Whether the banner was dismissed. Only the banner about a running validation then stays hidden. */
  closed: boolean;
  theme: BannerTheme;
  t: Translate;
  now?: number;
}

/** Returns the home screen's banner about the account's identity validation. */
export function getBannerParams(input: BannerInput): { banner?: BannerParams; outdated: OutdatedState } {
  const { account, balance, validation, closed, now = Date.now() } = input;
  const baseStatus = withFirstDeposit(getValidationStatus(validation, account), account, balance);
  const { status, isOver } = withCompletionGrace(baseStatus, validation, now);
  const kind = bannerKinds[status ?? ''];
  const staysClosed = closed && kind === 'processing';
  const reopens = closed && !staysClosed && (kind || status === statusCodes.firstDeposit);
  return {
    banner: kind && !staysClosed ? buildBanner(kind, input) : undefined,
    outdated: {
      ...(isOver && { timeOfCompleted: 0 }),
      ...(reopens && { closeReminderStatus: false }),
    },
  };
}

interface ServerReminder {
  id: number | string;
  description: string;
  deep_link: string;
}

const globalMethods: readonly (string | undefined)[] = [gateways.BANK_TRANSFER, gateways.MERCADOPAGO_CASH];

/** Returns the banner about a deposit that the customer still has to pay. */
export function processReminder(
  reminder: ServerReminder,
  country: string | null | undefined,
  theme: BannerTheme,
  t: Translate,
): BannerParams {
  const { description, deep_link } = reminder;
  const query = deep_link.includes('?') ? deep_link.slice(deep_link.indexOf('?') + 1) : '';
  const params = getQueryParams(query);
  const method = description.includes(gateways.PIX_TEXT) ? gateways.PIX : params.method;
  const isGlobal = countryLists.GLOBAL.some((global) => global === country) && globalMethods.includes(method);
  const screens: Readonly<Record<string, string>> = depositScreens;
  const link = isGlobal
    ? {
        route: 'CashInBankDataGlobal',
        params: { ...params, method, redirect: deep_link.split('redirect=')[1], fromReminder: true },
      }
    : { route: screens[method ?? ''] ?? DEFAULT_DEPOSIT_SCREEN, params: { amount: params.amount } };
  return {
    ...primaryLook(theme),
    text: `${description}.`,
    LinkText: t(isGlobal ? 'cashIn_reminder_title_link' : 'cta_reminder'),
    link,
    canClose: true,
  };
}
