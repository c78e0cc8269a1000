import type { ApiFailure } from '@/api/request/answer';
import type { BankAccountUsdDetails, BankAccountUsdInfo } from '@/store/slices/bankAccount';

/** The status of the customer's US dollar account at the partner company that provides it. */
export const BankAccountStatus = {
  Active: 'ACTIVE',
  Processing: 'PRO',
  Suspend: 'SUS',
  Ok: 'OK',
  Risk: 'RISKY',
  WaitingActivation: 'WTG',
  Error: 'ERR',
  Rejected: 'REJ',
} as const;

/** The pages that can follow the opening of an account. */
export const GenericErrorType = {
  Error: 'error',
  Empty: 'empty',
  Timeout: 'timeout',
  NotView: 'notView',
  NotError: 'notError',
  Risk: 'risky',
  Rejected: 'rejected',
} as const;
export type GenericErrorType = (typeof GenericErrorType)[keyof typeof GenericErrorType];

const GenericErrorConfig = new Map<string, GenericErrorType>([
  [BankAccountStatus.Processing, GenericErrorType.Timeout],
  [BankAccountStatus.Risk, GenericErrorType.Risk],
  [BankAccountStatus.Error, GenericErrorType.Error],
  [BankAccountStatus.Ok, GenericErrorType.NotError],
  [BankAccountStatus.Suspend, GenericErrorType.Risk],
  [BankAccountStatus.WaitingActivation, GenericErrorType.Risk],
  [BankAccountStatus.Rejected, GenericErrorType.Rejected],
]);

/**
 * Returns the page for a status. An unknown status gets the page that says that opening the account takes
 * longer than usual, because it reports neither a success nor a failure.
 */
export const getPageType = (status: string): GenericErrorType =>
  GenericErrorConfig.get(status) ?? GenericErrorType.Timeout;

type Field = string | number | null | undefined;
const toText = (value: Field): string => String(value ?? '');

export interface UsdInfoResponse {
  opening_cost_usd?: Field;
  opening_cost_fiat?: Field;
  opening_timeout_ms?: Field;
  available_currencies_opening?: string[];
  modal?: { title?: string; header_img?: string; check_list?: { title: string; description: string }[] };
  tyc?: Partial<
    Record<
      | 'tyc_id'
      | 'title'
      | 'subtitle'
      | 'description'
      | 'checkbox_description'
      | 'link_bridge_tycs'
      | 'link_zelto_tycs'
      | 'link_zelto_privacy',
      Field
    >
  >;
  limits?: { currency?: string; fiat_currency?: string; monthly_limits?: number; remaining_limits?: number };
  session_key?: Field;
}

export function parseBankAccountUsdInfo(info: UsdInfoResponse): BankAccountUsdInfo {
  const modal = info.modal ?? {};
  const tyc = info.tyc ?? {};
  const limits = info.limits ?? {};
  const partnerTerms = toText(tyc.link_bridge_tycs);
  return {
    bankFee: { openingCost: toText(info.opening_cost_usd), openingCostFiat: toText(info.opening_cost_fiat) },
    openingTimeoutMs: Number.parseInt(toText(info.opening_timeout_ms), 10),
    availableCurrencies: info.available_currencies_opening ?? [],
    onboardinModal: {
      checkList: (modal.check_list ?? []).map(({ title, description }) => ({ title, description })),
      title: toText(modal.title),
      headerImg: toText(modal.header_img),
    },
    termsAndCond: {
      checkboxDescription: toText(tyc.checkbox_description),
      description: toText(tyc.description),
      id: toText(tyc.tyc_id),
      subtitle: toText(tyc.subtitle),
      title: toText(tyc.title),
      termsAndCondLink: {
        // The partner has one document for terms and privacy.
        bridge: { privacy: partnerTerms, terms: partnerTerms },
        zelto: { privacy: toText(tyc.link_zelto_privacy), terms: toText(tyc.link_zelto_tycs) },
      },
    },
    limits: {
      currency: toText(limits.currency),
      fiatCurrency: toText(limits.fiat_currency),
      monthlyLimits: limits.monthly_limits ?? 0,
      remainingLimits: limits.remaining_limits ?? 0,
    },
    sessionKey: toText(info.session_key),
  };
}

export interface UsdAccountResponse
  extends Partial<
    Record<
      | 'bank_address'
      | 'bank_account_number'
      | 'bank_beneficiary'
      | 'bank_routing_number'
      | 'bank_name'
      | 'bank_account_type',
      Field
    >
  > {
  status: string;
  enabled?: boolean;
}

export function parseBankAccountUsdResponse(account: UsdAccountResponse): BankAccountUsdDetails {
  return {
    status: account.status,
    payroll: {
      account: {
        address: toText(account.bank_address),
        number: toText(account.bank_account_number),
        owner: toText(account.bank_beneficiary),
        routing: toText(account.bank_routing_number),
        benefeciary: toText(account.bank_beneficiary),
        name: toText(account.bank_name),
        accountType: toText(account.bank_account_type),
      },
      enabled: account.enabled ?? false,
      status: account.status,
    },
  };
}

export const ERROR_PREFIX = 'bank_account_usd_error_';
const NOT_PROCESSED = 'BANK_USD_0002';
export const NOT_PROCESSED_KEY = `${ERROR_PREFIX}${NOT_PROCESSED}`;

/** The text for countries without US dollar accounts. */
export const NOT_HERE_KEY = `${ERROR_PREFIX}BANK_USD_0003`;

const REASONS: Partial<Record<GenericErrorType, string>> = {
  [GenericErrorType.Rejected]: `${ERROR_PREFIX}BANK_USD_0007`,
  [GenericErrorType.Risk]: 'bank_account_usd_risk_subtitle',
};

/**
 * Returns the key of the text that says why an account isn't open. The general text asks the customer to try
 * again. That doesn't help if a paid account is under review or was rejected, so these have their own texts.
 */
export const getReasonKey = (page: GenericErrorType): string => REASONS[page] ?? NOT_PROCESSED_KEY;

interface ErrorEntry {
  code?: string;
}

/** Returns the errors of a refusal, which the back end lists under `detail` or under the refused field. */
const getErrorEntries = ({ data: body }: ApiFailure): ErrorEntry[] | undefined => {
  const errors = body.data as { detail?: unknown; currency?: unknown } | undefined;
  return [errors?.detail, errors?.currency].find((entries) => Array.isArray(entries));
};

/** Returns the back end's error code for a refusal. */
export const parseError = (failure: ApiFailure): string =>
  getErrorEntries(failure)?.[0]?.code || NOT_PROCESSED;
