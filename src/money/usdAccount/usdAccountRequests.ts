import { moneyMovement } from '@/api/actions/transactionsActions';
import { change, GIVEN_UP } from '@/api/change';
import { endpoints } from '@/api/endpoints';
import { attempt, type Outcome } from '@/api/outcome';
import { type ApiAnswer, type ApiFailure, TOO_MANY } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { QUIET_REQUEST } from '@/api/request/interceptors';
import { refuseIfLate } from '@/api/underWay';
import { createSharedLoad } from '@/api/userEpoch';
import { convertSnakeToCamelCase } from '@/app/shared/convertSnakeToCamelCase';
import type { BankAccountUsdDetails, BankAccountUsdInfo } from '@/store/slices/bankAccount';
import {
  BankAccountStatus,
  ERROR_PREFIX,
  NOT_PROCESSED_KEY,
  parseBankAccountUsdInfo,
  parseBankAccountUsdResponse,
  parseError,
  type UsdAccountAnswer,
  type UsdInfoAnswer,
} from './usdAccountModel';

const REQUEST_BANK_ACCOUNT = 'REQUEST_BANK_ACCOUNT';
const REQUEST_BANK_ACCOUNT_DETAILS = 'REQUEST_BANK_ACCOUNT_DETAILS';
const REQUEST_BANK_ACCOUNT_EXTERNAL_KYC = 'REQUEST_BANK_ACCOUNT_EXTERNAL_KYC';

/** `isCertain`: the service has answered the question, so there is nothing, or nothing has changed. */
export type Result<Data> = { ok: true; data: Data } | { ok: false; error: string; isCertain: boolean };

/** The session was refused, or too many ask: that says nothing of what was asked. */
const NO_ANSWERS: readonly (number | undefined)[] = [401, TOO_MANY];

type Envelope<Data> = ApiAnswer<{ data?: Data | null }>;

function read<Answer, Data>(
  outcome: Outcome<Envelope<Answer>>,
  parse: (answer: Answer) => Data,
  explain: (failure: ApiFailure) => string,
): Result<Data> {
  if (outcome.ended === 'done') {
    const answer = outcome.data.data?.data;
    return answer ? { ok: true, data: parse(answer) } : { ok: false, error: '', isCertain: true };
  }
  const error = outcome.ended === 'skipped' ? '' : explain(outcome.failure);
  const isCertain = outcome.ended === 'refused' && !NO_ANSWERS.includes(outcome.failure.status);
  return { ok: false, error, isCertain };
}

/** What an account costs, and what comes with it. */
export async function getBankAccountInfo(): Promise<Result<BankAccountUsdInfo>> {
  const outcome = await attempt(async () => {
    // The offer's page says itself that there is none.
    const api = await createApi(REQUEST_BANK_ACCOUNT, false, undefined, false);
    return api.get<{ data: UsdInfoAnswer }>(endpoints.bankAccountsInfo);
  });
  return read(outcome, parseBankAccountUsdInfo, (failure) => `${ERROR_PREFIX}${parseError(failure)}`);
}

/** The customer's account; refused while there is none. */
export async function getBankAccount({ isQuiet = false } = {}): Promise<Result<BankAccountUsdDetails>> {
  const outcome = await attempt(async () => {
    const api = await createApi(isQuiet ? QUIET_REQUEST : REQUEST_BANK_ACCOUNT_DETAILS);
    return api.get<{ data: UsdAccountAnswer }>(endpoints.bankAccounts);
  });
  return read(outcome, parseBankAccountUsdResponse, parseError);
}

/** Where the partner asks for what it still wants to know. */
export async function getBridgeKyc(): Promise<Result<{ kycLink?: string }>> {
  const outcome = await attempt(async () =>
    (await createApi(REQUEST_BANK_ACCOUNT_EXTERNAL_KYC)).get<{ data: object }>(
      endpoints.bankAccountsExternalKyc,
    ),
  );
  return read(
    outcome,
    (data) => convertSnakeToCamelCase(data) as { kycLink?: string },
    ({ message }) => message,
  );
}

/** An account that is still being opened has no numbers yet. */
type CreatedAccount =
  BankAccountUsdDetails | { status: typeof BankAccountStatus.Processing; payroll?: never };

interface Opening {
  /** Which balance pays it. */
  currency: string;
}

const inProcess: Result<CreatedAccount> = { ok: true, data: { status: BankAccountStatus.Processing } };

const parseCreated = (account: UsdAccountAnswer): CreatedAccount =>
  account.status === BankAccountStatus.Processing
    ? { status: BankAccountStatus.Processing }
    : parseBankAccountUsdResponse(account);

/** What the service calls it when there is no account. Other refusals may hide one. */
export const NO_ACCOUNT = 'SAR_0404';

/** The movement that pays for an account is a fee, under more than one name. What tells that it was paid is the account. */
async function look(): Promise<boolean | undefined> {
  const account = await getBankAccount({ isQuiet: true });
  if (account.ok) return account.data.status === BankAccountStatus.Error ? undefined : true;
  return account.error === NO_ACCOUNT ? false : undefined;
}

async function pay({ currency }: Opening): Promise<Result<CreatedAccount>> {
  const pressedAt = Date.now();
  const outcome = await change({ ...moneyMovement, isToldByCaller: true, look }, async () => {
    // The page on which the opening ends tells how.
    const api = await createApi(REQUEST_BANK_ACCOUNT, false, undefined, false);
    refuseIfLate(pressedAt);
    return api.post<{ data: UsdAccountAnswer }>(endpoints.bankAccounts, { currency });
  });
  // Paid, and nothing is said of the account yet.
  if (outcome.ended === 'done' && !outcome.data.data?.data) return inProcess;
  if (outcome.ended !== 'unknown')
    return read(outcome, parseCreated, (failure) => `${ERROR_PREFIX}${parseError(failure)}`);
  // The answer was lost: if the account exists now, it was paid.
  const account = await getBankAccount();
  if (account.ok) return account;
  const hasEnded = !GIVEN_UP.includes(outcome.failure.status) && account.error === NO_ACCOUNT;
  return hasEnded ? { ok: false, error: NOT_PROCESSED_KEY, isCertain: true } : inProcess;
}

const share = createSharedLoad<Result<CreatedAccount>>();

/** Opens and pays the account. Whoever asks while that is running waits for the same end: nobody pays twice. */
export const createBankAccountUsd = (opening: Opening): Promise<Result<CreatedAccount>> =>
  share(() => pay(opening));
