import { toDecimal } from '@zelto/core-library';
import { countryCodes } from './countries';
import { type AccountSlice, type BalanceSlice, getDomainHost, type ValidationSlice } from './host';

export const kycSchemas = {
  SCHEMA_FULL: 'FULL',
  SCHEMA_SHORT: 'SHORT',
  SCHEMA_GLOBAL: 'GLOBAL',
  VALIDATION_SCHEMAS: {
    AR: { FULL: 'AR_PERSONAL_V2', LEGACY: 'AR_PERSONAL' },
    BR: {
      FULL: 'BR_PERSONAL_V2',
      SHORT: 'BR_PERSONAL_SHORT_V2',
      LEGACY: 'BR_PERSONAL',
      SHORT_LEGACY: 'BR_PERSONAL_SHORT',
    },
    MX: { FULL: 'MX_PERSONAL' },
    CO: { FULL: 'CO_PERSONAL' },
    UY: { FULL: 'UY_PERSONAL' },
  },
  /** Schema codes that count as a full validation. */
  VALIDATION_SCHEMAS_FULL: [
    'AR_PERSONAL',
    'AR_PERSONAL_V2',
    'BR_PERSONAL',
    'BR_PERSONAL_V2',
    'MX_PERSONAL',
    'CO_PERSONAL',
    'UY_PERSONAL',
  ],
  /** `validation_level` of a fully validated account. */
  MAX_VALIDATION_LEVEL: 4,
} as const;

export const kycStatuses = {
  VALIDATION_PROCESSING: 'PRO',
  KYC_STATUS_OK: 'OK',
  KYC_STATUS_UNR: 'UNR',
  KYC_STATUS_PRV: 'PRV',
  KYC_STATUS_PRO: 'PRO',
  KYC_STATUS_DIS: 'DIS',
  KYC_STATUS_INI: 'INI',
} as const;

/** Where the account stands with its identity validation. */
export const statusCodes = {
  waitingData: 'WTG',
  unreviewed: 'UNR',
  processing: 'PRO',
  provider: 'PRV',
  disapproved: 'DIS',
  ok: 'OK',
  // Brazil validates in two steps, a short and a full one.
  shortProcessing: 'SHORT_PRO',
  shortValidation: 'SHORT',
  shortFifteen: 'SHORT_FIFTEEN',
  fullDisapproved: 'FULL_DIS',
  fullProcessing: 'FULL_PRO',
  fullWaiting: 'FULL_WTG',
  /** Validated, but no money has come in yet. */
  firstDeposit: 'BCE',
} as const;

const {
  waitingData,
  unreviewed,
  processing,
  provider,
  disapproved,
  ok,
  shortProcessing,
  shortValidation,
  shortFifteen,
  fullDisapproved,
  fullProcessing,
  fullWaiting,
  firstDeposit,
} = statusCodes;
const { MAX_VALIDATION_LEVEL, SCHEMA_FULL, SCHEMA_SHORT, VALIDATION_SCHEMAS_FULL } = kycSchemas;

/** One of `statusCodes`, or undefined if nothing is known. */
export type ValidationStatus = string | undefined;

const EXPIRED = 'EXP';

/**
 * Converts a status of the back end to one of `statusCodes`. An unknown status is treated as processing,
 * because only the known codes say that a validation has passed or failed.
 */
export function normalizeStatus(status: string | null | undefined): ValidationStatus {
  if (!status) return undefined;
  if (status === EXPIRED) return disapproved;
  if (status === kycStatuses.KYC_STATUS_INI) return waitingData;
  return (Object.values(statusCodes) as string[]).includes(status) ? status : processing;
}

/** Whether a validation has passed, failed or expired. A new validation then starts from the beginning. */
export const hasValidationEnded = (status: string | null | undefined): boolean =>
  normalizeStatus(status) === ok || normalizeStatus(status) === disapproved;

export function getValidationStatus(validation: ValidationSlice, account: AccountSlice): ValidationStatus {
  const status = normalizeStatus(validation.data?.process?.status);
  const { country, kyc_status, kyc_id, schemas, validation_level } = account.data ?? {};
  const isMaxLevel = validation_level === MAX_VALIDATION_LEVEL;
  // An expired validation isn't reviewed any more, although its normalized status is the same.
  const isRejected = validation.data?.process?.status === disapproved;

  // A rejected validation that the exchange still has to review counts as processing.
  if (kyc_status === unreviewed && isRejected) return processing;
  if (country === countryCodes.BRAZIL) {
    return isMaxLevel ? getMaxLevelBrazilianStatus(validation, account) : getShortStatus(status);
  }
  if (isMaxLevel) return ok;
  if (status === provider) {
    const isProviderProcessing = validation.data?.process?.provider_status === processing;
    return isProviderProcessing ? processing : waitingData;
  }
  if (isRejected && schemas?.[0]?.status === unreviewed) return processing;
  return kyc_id && status ? status : unreviewed;
}

function getShortStatus(status: ValidationStatus): ValidationStatus {
  if (!status) return unreviewed;
  return status === processing ? shortProcessing : status;
}

/** In Brazil, the short validation is enough to reach the highest level. */
function getMaxLevelBrazilianStatus(validation: ValidationSlice, account: AccountSlice): ValidationStatus {
  const status = normalizeStatus(validation.data?.process?.status);
  const code = validation.data?.validation_code;
  const isFullValidation =
    account.schema === SCHEMA_FULL || (VALIDATION_SCHEMAS_FULL as readonly unknown[]).includes(code);
  if (!isFullValidation) {
    if (status !== ok) return undefined;
    return getDomainHost().getState().app.shortValidationFifteenDays ? shortFifteen : shortValidation;
  }
  if (!status) {
    const firstSchema = account.data?.schemas?.[0];
    const hasPassed = firstSchema?.schema === SCHEMA_FULL && firstSchema.status === ok;
    return hasPassed ? ok : undefined;
  }
  const isProviderProcessing = validation.data?.process?.provider_status === processing;
  const fullStatuses: Readonly<Record<string, string>> = {
    [provider]: isProviderProcessing ? fullProcessing : fullWaiting,
    [disapproved]: fullDisapproved,
    [processing]: fullProcessing,
    [waitingData]: fullWaiting,
  };
  return fullStatuses[status] ?? status;
}

/**
 * Fields of the store that a render has found to be outdated. The caller corrects each of them once, after
 * the render, because a correction during the render would cause an endless loop.
 */
export interface OutdatedState {
  /** The banner's dismissed flag is to become false. */
  closeReminderStatus?: false;
  /** The validation's completion time is to become 0. */
  timeOfCompleted?: 0;
}

/** The back end needs a while to notice that the customer has finished the steps. */
const COMPLETION_GRACE_MS = 300_000;

interface StatusWithGrace {
  status: ValidationStatus;
  /** Whether the grace period is over, so that the stored completion time has to become 0. */
  isGraceOver: boolean;
}

/** Shows a validation as processing for a while after the customer has finished the steps. */
export function withCompletionGrace(
  status: ValidationStatus,
  validation: ValidationSlice,
  now: number,
): StatusWithGrace {
  const { timeOfCompleted } = validation;
  if (!timeOfCompleted) return { status, isGraceOver: false };
  // After a passed validation there is nothing left to wait for.
  if (status === ok || status === firstDeposit) return { status, isGraceOver: true };
  const isGraceOver = now - timeOfCompleted >= COMPLETION_GRACE_MS;
  if (isGraceOver) return { status, isGraceOver };
  // In Brazil, the short validation has passed before the full one begins, and isn't processed again.
  const isFullValidation = status === fullWaiting || status === fullProcessing || status === fullDisapproved;
  return { status: isFullValidation ? fullProcessing : processing, isGraceOver };
}

/** Replaces the status `ok` with `firstDeposit` for an Argentine account without money or balance entries. */
export function withFirstDeposit(
  status: ValidationStatus,
  account: AccountSlice,
  balance: BalanceSlice,
): ValidationStatus {
  if (status !== ok || account.data?.country !== countryCodes.ARGENTINA) return status;
  const total = (balance.data ?? []).reduce((sum, { amount }) => sum.plus(toDecimal(amount)), toDecimal(0));
  const hasNoMoney = total.isZero() || total.isNaN();
  return hasNoMoney && !account.data.has_balance_entries ? firstDeposit : status;
}

export function isProcessingStatus(status: ValidationStatus): boolean {
  return status === processing || status === shortProcessing || status === fullProcessing;
}

export function isShortValidationOk(account: AccountSlice): boolean {
  return account.schema === SCHEMA_SHORT;
}

export function checkValidationAllowed(validation: ValidationSlice, account: AccountSlice): boolean {
  return getValidationStatus(validation, account) === ok || isShortValidationOk(account);
}

export function shouldGoToValidate(validation: ValidationSlice, account: AccountSlice): boolean {
  const status = getValidationStatus(validation, account);
  return status !== ok && !isProcessingStatus(status);
}
