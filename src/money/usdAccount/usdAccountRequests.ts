import { paymentChange } from '@/api/actions/transactionsActions';
import { change, MAYBE_PROCESSING_STATUSES } from '@/api/change';
import { endpoints } from '@/api/endpoints';
import { attempt, type Outcome } from '@/api/outcome';
import { throwIfTooLate } from '@/api/pendingPayments';
import { type ApiFailure, type ApiResponse, TOO_MANY_REQUESTS } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { BACKGROUND_REQUEST } from '@/api/request/interceptors';
import { createDedupedLoad } from '@/api/userEpoch';
import { convertSnakeToCamelCase } from '@/app/shared/convertSnakeToCamelCase';
import type { BankAccountUsdDetails, BankAccountUsdInfo } from '@/store/slices/bankAccount';
import {
  BankAccountStatus,
  ERROR_PREFIX,
  NOT_PROCESSED_KEY,
  parseBankAccountUsdInfo,
  parseBankAccountUsdResponse,
  parseError,
  type UsdAccountResponse,
  type UsdInfoResponse,
} from './usdAccountModel';

const REQUEST_BANK_ACCOUNT = 'REQUEST_BANK_ACCOUNT';
const REQUEST_BANK_ACCOUNT_DETAILS = 'REQUEST_BANK_ACCOUNT_DETAILS';
const REQUEST_BANK_ACCOUNT_EXTERNAL_KYC = 'REQUEST_BANK_ACCOUNT_EXTERNAL_KYC';

/**
 * `isCertain`: whether the data certainly doesn't exist, or the change was certainly not made. False after a
 * lost response, for example, but true after a successful response without data.
 */
export type Result<Data> = { ok: true; data: Data } | { ok: false; error: string; isCertain: boolean };

/** The HTTP statuses for a refused session and for too many requests, which say nothing about the account. */
const INCONCLUSIVE_STATUSES: readonly (number | undefined)[] = [401, TOO_MANY_REQUESTS];

type Envelope<Data> = ApiResponse<{ data?: Data | null }>;

function toResult<Answer, Data>(
  outcome: Outcome<Envelope<Answer>>,
  parse: (response: Answer) => Data,
  getError: (failure: ApiFailure) => string,
): Result<Data> {
  if (outcome.status === 'done') {
    const response = outcome.data.data?.data;
    return response ? { ok: true, data: parse(response) } : { ok: false, error: '', isCertain: true };
  }
  const error = outcome.status === 'skipped' ? '' : getError(outcome.failure);
  const isCertain = outcome.status === 'refused' && !INCONCLUSIVE_STATUSES.includes(outcome.failure.status);
  return { ok: false, error, isCertain };
}

/** Loads the offer: what an account costs, and what comes with it. */
export async function getBankAccountInfo(): Promise<Result<BankAccountUsdInfo>> {
  const outcome = await attempt(async () => {
    // The offer's screen itself tells the customer if there is no offer.
    const api = await createApi(REQUEST_BANK_ACCOUNT, false, undefined, false);
    return api.get<{ data: UsdInfoResponse }>(endpoints.bankAccountsInfo);
  });
  return toResult(outcome, parseBankAccountUsdInfo, (failure) => `${ERROR_PREFIX}${parseError(failure)}`);
}

/** Loads the customer's account. The back end refuses the request if there is none. */
export async function getBankAccount({ isBackground = false } = {}): Promise<Result<BankAccountUsdDetails>> {
  const outcome = await attempt(async () => {
    const api = await createApi(isBackground ? BACKGROUND_REQUEST : REQUEST_BANK_ACCOUNT_DETAILS);
    return api.get<{ data: UsdAccountResponse }>(endpoints.bankAccounts);
  });
  return toResult(outcome, parseBankAccountUsdResponse, parseError);
}

/** Loads the link to the partner's form for missing data. */
export async function getBridgeKyc(): Promise<Result<{ kycLink?: string }>> {
  const outcome = await attempt(async () =>
    (await createApi(REQUEST_BANK_ACCOUNT_EXTERNAL_KYC)).get<{ data: object }>(
      endpoints.bankAccountsExternalKyc,
    ),
  );
  return toResult(
    outcome,
    (data) => convertSnakeToCamelCase(data) as { kycLink?: string },
    ({ message }) => message,
  );
}

/** An account that is still being opened has no bank details yet. */
type CreatedAccount =
  BankAccountUsdDetails | { status: typeof BankAccountStatus.Processing; payroll?: never };

interface Opening {
  /** The currency of the balance that pays for the account. */
  currency: string;
}

const PROCESSING_RESULT: Result<CreatedAccount> = {
  ok: true,
  data: { status: BankAccountStatus.Processing },
};

const parseCreatedAccount = (account: UsdAccountResponse): CreatedAccount =>
  account.status === BankAccountStatus.Processing
    ? { status: BankAccountStatus.Processing }
    : parseBankAccountUsdResponse(account);

/** The back end's error code if there is no account. After other refusals there may still be one. */
export const NO_ACCOUNT = 'SAR_0404';

/**
 * Whether the account was paid for; undefined if unknown. This checks the account and not the transactions,
 * because the payment is listed as a fee, under more than one name.
 */
async function wasAccountPaid(): Promise<boolean | undefined> {
  const account = await getBankAccount({ isBackground: true });
  if (account.ok) return account.data.status === BankAccountStatus.Error ? undefined : true;
  return account.error === NO_ACCOUNT ? false : undefined;
}

async function openAccount({ currency }: Opening): Promise<Result<CreatedAccount>> {
  const pressedAt = Date.now();
  const outcome = await change(
    { ...paymentChange, callerShowsOutcome: true, wasPaid: wasAccountPaid },
    async () => {
      // The page that follows the opening shows the result.
      const api = await createApi(REQUEST_BANK_ACCOUNT, false, undefined, false);
      throwIfTooLate(pressedAt);
      return api.post<{ data: UsdAccountResponse }>(endpoints.bankAccounts, { currency });
    },
  );
  // The payment was accepted, but the response doesn't have the account yet.
  if (outcome.status === 'done' && !outcome.data.data?.data) return PROCESSING_RESULT;
  if (outcome.status !== 'unknown')
    return toResult(outcome, parseCreatedAccount, (failure) => `${ERROR_PREFIX}${parseError(failure)}`);
  // The response was lost: if the account exists now, it was paid for.
  const account = await getBankAccount();
  if (account.ok) return account;
  const isProcessed = !MAYBE_PROCESSING_STATUSES.includes(outcome.failure.status);
  const hasFailed = isProcessed && account.error === NO_ACCOUNT;
  return hasFailed ? { ok: false, error: NOT_PROCESSED_KEY, isCertain: true } : PROCESSING_RESULT;
}

const dedupeOpening = createDedupedLoad<Result<CreatedAccount>>();

/** Opens the account and pays for it. Simultaneous calls share one request, so that nobody pays twice. */
export const createBankAccountUsd = (opening: Opening): Promise<Result<CreatedAccount>> =>
  dedupeOpening(() => openAccount(opening));
