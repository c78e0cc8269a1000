import dayjs from 'dayjs';
import { countryCodes } from './countries';
import type { AccountSlice, BalanceSlice, Translate, ValidationSlice } from './host';
import {
  getValidationStatus,
  type OutdatedState,
  statusCodes,
  type ValidationStatus,
  withCompletionGrace,
  withFirstDeposit,
} from './identityCheckStatus';

/**
 * Row for one of the three steps until the account can be used. The second and the third row are empty if the
 * status of the validation is unknown.
 */
export interface AccountStateRow {
  title?: string;
  /** A date, or an empty text if there is none. */
  subtitle?: string;
  info?: string;
  link?: string;
  /** Route that the link opens. */
  redirect?: string;
  /** Name of the icon that marks the row. */
  state?: 'Success' | 'Clock' | 'Error';
}

function formatDate(date: string | null | undefined): string {
  const parsed = dayjs(date ?? '');
  return parsed.isValid() ? `${parsed.format('DD/MM/YYYY HH:mm')}hs` : '';
}

function getSecondAndThirdRow(
  status: ValidationStatus,
  isBrazil: boolean,
  validation: ValidationSlice,
  t: Translate,
): [AccountStateRow, AccountStateRow] {
  const titleSuffix = isBrazil ? 'br' : 'ar';
  const secondRow = { title: t(`account_verify_second_row_title_${titleSuffix}`), state: 'Clock' } as const;
  const thirdRow = { title: t(`account_verify_third_row_title_${titleSuffix}`), state: 'Clock' } as const;

  const pendingText = t('account_verify_status_pending');
  const estimate = validation.estimatedTime ? `\n(${validation.estimatedTime} aprox.)` : '';
  const processingText = t('account_verify_status_processing') + estimate;
  const rejectedText = t('account_verify_status_rejected');
  const linkToValidation = (key: string) => ({ link: t(key), redirect: 'AccountValidation' });
  const retryLink = linkToValidation('account_verify_status_retry');

  const datedSecondRow = { ...secondRow, subtitle: formatDate(validation.data?.date_updated) };
  const completeSecondRow = {
    ...datedSecondRow,
    info: t('account_verify_status_complete'),
    state: 'Success',
  } as const;
  const pendingThirdRow = { ...thirdRow, info: pendingText };

  switch (status) {
    case statusCodes.unreviewed:
    case statusCodes.waitingData:
      return [
        {
          ...secondRow,
          info: `${pendingText} (5 min)`,
          ...linkToValidation('account_verify_status_validate'),
        },
        pendingThirdRow,
      ];
    case statusCodes.provider:
    case statusCodes.processing:
    case statusCodes.shortProcessing:
      return [{ ...datedSecondRow, info: processingText }, pendingThirdRow];
    case statusCodes.disapproved:
      return [{ ...datedSecondRow, info: rejectedText, ...retryLink, state: 'Error' }, pendingThirdRow];
    case statusCodes.shortValidation:
    case statusCodes.shortFifteen:
    case statusCodes.fullWaiting:
      return [completeSecondRow, { ...thirdRow, ...linkToValidation('account_verify_status_start') }];
    case statusCodes.fullProcessing:
      return [completeSecondRow, { ...thirdRow, info: processingText }];
    case statusCodes.fullDisapproved:
      return [completeSecondRow, { ...thirdRow, info: rejectedText, ...retryLink }];
    case statusCodes.firstDeposit:
      return [
        completeSecondRow,
        { ...thirdRow, link: t('account_verify_status_start'), redirect: 'ReadyToOperate' },
      ];
    default:
      return [{}, {}];
  }
}

/** Returns the three rows of the account's state, or null once everything is done. */
export function getUserAccountState(
  validation: ValidationSlice,
  t: Translate,
  account: AccountSlice,
  balance: BalanceSlice,
  now = Date.now(),
): { rows: AccountStateRow[] | null; outdated: OutdatedState } {
  const baseStatus = getValidationStatus(validation, account);
  const { status: statusWithGrace, isGraceOver } = withCompletionGrace(baseStatus, validation, now);
  const outdated: OutdatedState = isGraceOver ? { timeOfCompleted: 0 } : {};
  const status = withFirstDeposit(statusWithGrace, account, balance);
  if (status === statusCodes.ok) return { rows: null, outdated };

  const accountCreated: AccountStateRow = {
    title: t('account_verify_first_row_title'),
    subtitle: formatDate(validation.data?.date_created),
    info: t('account_verify_status_complete'),
    state: 'Success',
  };
  const isBrazil = account.data?.country === countryCodes.BRAZIL;
  return { rows: [accountCreated, ...getSecondAndThirdRow(status, isBrazil, validation, t)], outdated };
}
