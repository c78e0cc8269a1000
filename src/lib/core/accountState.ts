import dayjs from 'dayjs';
import { countryCodes } from './basics';
import type { AccountSlice, BalanceSlice, Translate, ValidationSlice } from './host';
import {
  getValidationStatus,
  type OutdatedState,
  statusCodes,
  type ValidationStatus,
  withCompletionGrace,
  withFirstDeposit,
} from './validationStatus';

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

function writeDate(date: string | null | undefined): string {
  const parsed = dayjs(date ?? '');
  return parsed.isValid() ? `${parsed.format('DD/MM/YYYY HH:mm')}hs` : '';
}

/** Returns the second and the third row. */
function laterRows(
  status: ValidationStatus,
  isBrazil: boolean,
  validation: ValidationSlice,
  t: Translate,
): [AccountStateRow, AccountStateRow] {
  const titleSuffix = isBrazil ? 'br' : 'ar';
  const second = { title: t(`account_verify_second_row_title_${titleSuffix}`), state: 'Clock' } as const;
  const third = { title: t(`account_verify_third_row_title_${titleSuffix}`), state: 'Clock' } as const;

  const pending = t('account_verify_status_pending');
  const estimate = validation.estimatedTime ? `\n(${validation.estimatedTime} aprox.)` : '';
  const running = t('account_verify_status_processing') + estimate;
  const rejected = t('account_verify_status_rejected');
  const toValidation = (key: string) => ({ link: t(key), redirect: 'AccountValidation' });
  const retry = toValidation('account_verify_status_retry');

  const updated = { ...second, subtitle: writeDate(validation.data?.date_updated) };
  const complete = { ...updated, info: t('account_verify_status_complete'), state: 'Success' } as const;
  const waiting = { ...third, info: pending };

  switch (status) {
    case statusCodes.unreviewed:
    case statusCodes.waitingData:
      return [
        { ...second, info: `${pending} (5 min)`, ...toValidation('account_verify_status_validate') },
        waiting,
      ];
    case statusCodes.provider:
    case statusCodes.processing:
    case statusCodes.shortProcessing:
      return [{ ...updated, info: running }, waiting];
    case statusCodes.disapproved:
      return [{ ...updated, info: rejected, ...retry, state: 'Error' }, waiting];
    case statusCodes.shortValidation:
    case statusCodes.shortFifteen:
    case statusCodes.fullWaiting:
      return [complete, { ...third, ...toValidation('account_verify_status_start') }];
    case statusCodes.fullProcessing:
      return [complete, { ...third, info: running }];
    case statusCodes.fullDisapproved:
      return [complete, { ...third, info: rejected, ...retry }];
    case statusCodes.firstDeposit:
      return [complete, { ...third, link: t('account_verify_status_start'), redirect: 'ReadyToOperate' }];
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
  const graced = withCompletionGrace(getValidationStatus(validation, account), validation, now);
  const outdated: OutdatedState = graced.isOver ? { timeOfCompleted: 0 } : {};
  const status = withFirstDeposit(graced.status, account, balance);
  if (status === statusCodes.ok) return { rows: null, outdated };

  const emailConfirmed: AccountStateRow = {
    title: t('account_verify_first_row_title'),
    subtitle: writeDate(validation.data?.date_created),
    info: t('account_verify_status_complete'),
    state: 'Success',
  };
  const isBrazil = account.data?.country === countryCodes.BRAZIL;
  return { rows: [emailConfirmed, ...laterRows(status, isBrazil, validation, t)], outdated };
}
