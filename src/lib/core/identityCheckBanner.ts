import type { AccountSlice, BalanceSlice, Translate, ValidationSlice } from './host';
import {
  getValidationStatus,
  type OutdatedState,
  statusCodes,
  withCompletionGrace,
  withFirstDeposit,
} from './identityCheckStatus';

/** The colours that a banner takes from the current theme. */
export interface BannerTheme {
  stroke: { primary: string; error: string };
  bg: { primaryLight: string; errorLight: string };
  textColor: { error: string };
}

export interface BannerParams {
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

const bannerKindByStatus: Readonly<Record<string, BannerKind>> = {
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

export function getPrimaryStyle(theme: BannerTheme) {
  return {
    Icon: 'ReminderAlert',
    color: 'primary',
    borderColor: theme.stroke.primary,
    backgroundColor: theme.bg.primaryLight,
  };
}

function getErrorStyle(theme: BannerTheme) {
  return {
    Icon: 'ReminderRejected',
    color: theme.textColor.error,
    borderColor: theme.stroke.error,
    backgroundColor: theme.bg.errorLight,
  };
}

function buildBanner(kind: BannerKind, { account, validation, theme, t }: BannerInput): BannerParams {
  const routeParams = { origin: 'home' };
  if (kind === 'processing') {
    const estimated = validation.estimatedTime;
    return {
      ...getPrimaryStyle(theme),
      Icon: 'ReminderWatch',
      color: undefined,
      text: estimated ? t('reminder_text_proccessing', { estimated }) : t('reminder_text_reviewing'),
      link: { route: 'AccountState', params: routeParams },
      canClose: true,
    };
  }

  const startLinkKey = account.data?.needs_revalidation_kyc ? 'reminder_text_restart' : 'reminder_link_start';
  const translationKeys = {
    start: ['reminder_text_start', startLinkKey],
    rejected: ['reminder_text_rejected', 'reminder_link_rejected'],
    full: ['reminder_text_full', 'reminder_link_full'],
  } as const;
  const [textKey, linkTextKey] = translationKeys[kind];
  return {
    ...(kind === 'rejected' ? getErrorStyle(theme) : getPrimaryStyle(theme)),
    text: t(textKey),
    LinkText: t(linkTextKey),
    link: { route: 'AccountValidation', params: routeParams },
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
  const { status, isGraceOver } = withCompletionGrace(baseStatus, validation, now);
  const kind = bannerKindByStatus[status ?? ''];
  const staysClosed = closed && kind === 'processing';
  const shouldReopen = closed && !staysClosed && (kind || status === statusCodes.firstDeposit);
  return {
    banner: kind && !staysClosed ? buildBanner(kind, input) : undefined,
    outdated: {
      ...(isGraceOver && { timeOfCompleted: 0 }),
      ...(shouldReopen && { closeReminderStatus: false }),
    },
  };
}
