import { endpoints } from '@/api/endpoints';
import { attempt } from '@/api/outcome';
import { type ApiResponse, TOO_MANY_REQUESTS } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import type { FetchApi } from '@/api/request/FetchApi';
import { BACKGROUND_REQUEST } from '@/api/request/interceptors';
import { cleanName } from '@/lib/core/strings';
import type { BankAccount } from '@/store/slices/bankAccounts';
import { getAccountNumber } from './accountNumbers';

/** `error` is the HTTP status of the failure, or undefined if there was no response. */
export type LookupResult<Data> = { ok: true; data: Data } | { ok: false; data: null; error?: number };

/** Whether there were too many searches. The back end accepts new ones after some minutes. */
export const isRateLimited = (result: LookupResult<unknown>): boolean =>
  !result.ok && result.error === TOO_MANY_REQUESTS;

/**
 * Whether the search found no account. False after a lost response or a back-end error, because the account
 * may exist.
 */
export const isAccountNotFound = (result: LookupResult<unknown>): boolean =>
  !result.ok && !isRateLimited(result) && (result.error ?? 500) < 500;

/** Somebody's bank account outside the exchange, with the data that its bank reports. */
export interface SearchBankAccount {
  alias: string;
  bankAccountNumber: string;
  bankAccountType: string;
  bankName: string;
  currency: string;
  ownerId: string;
  ownerIdType: string;
  ownerName: string;
}

/** One of the customer's saved accounts. */
interface UserBankAccount {
  bankAccountNumber: string;
  bankAccountType: string;
  bankName: string;
  cbu: string;
  id: number;
  ownerIdNumber: string;
  ownerIdType: string;
  ownerName: string;
  status: string;
}

type Fields<Name extends string> = Partial<Record<Name, string | null>>;
type VerifiedAccount = Fields<
  | 'owner_name'
  | 'alias'
  | 'bank_account_number'
  | 'bank_account_type'
  | 'bank_name'
  | 'currency'
  | 'owner_id'
  | 'owner_id_type'
>;

async function lookUp<Answer, Data>(
  send: (api: FetchApi) => Promise<ApiResponse<Answer> | undefined>,
  parse: (response: Answer) => Data,
  isBackground = false,
): Promise<LookupResult<Data>> {
  const requestKey = isBackground ? BACKGROUND_REQUEST : 'GET_BANK_ACCOUNT';
  const outcome = await attempt(async () => send(await createApi(requestKey)));
  if (outcome.status === 'done') return { ok: true, data: parse(outcome.data.data) };
  return { ok: false, data: null, error: 'failure' in outcome ? outcome.failure.status : undefined };
}

/** Looks up who owns a CBU, a CVU or an alias. Set `isBackground` if the screen shows its own error message. */
export const getBankAccount = (
  { cbuCvuAlias }: { cbuCvuAlias: string },
  isBackground?: boolean,
): Promise<LookupResult<SearchBankAccount>> =>
  lookUp(
    (api) => api.post<VerifiedAccount>(endpoints.bankAccountsUrlV3, { receiver_account: cbuCvuAlias }),
    (account) => ({
      alias: account.alias ?? '',
      bankAccountNumber: account.bank_account_number ?? '',
      bankAccountType: account.bank_account_type ?? '',
      bankName: cleanName(account.bank_name),
      currency: account.currency ?? '',
      ownerId: account.owner_id ?? '',
      ownerIdType: account.owner_id_type ?? '',
      ownerName: cleanName(account.owner_name),
    }),
    isBackground,
  );

export const getUserBankAccount = ({ id }: { id: number }): Promise<LookupResult<UserBankAccount>> =>
  lookUp(
    (api) => api.get<Partial<BankAccount>>(`${endpoints.bankAccountsUrl}${id}/`),
    (account) => ({
      bankAccountNumber: getAccountNumber(account),
      bankAccountType: account.bank_account_type ?? '',
      bankName: cleanName(account.bank_name),
      cbu: account.cbu ?? '',
      id: account.id ?? id,
      ownerIdNumber: account.owner_id_number ?? '',
      ownerIdType: account.owner_id_type ?? '',
      ownerName: cleanName(account.owner_name),
      status: account.status ?? 'PEN',
    }),
    true,
  );
