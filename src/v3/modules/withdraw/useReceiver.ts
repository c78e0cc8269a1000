import { i18n } from '@/i18n/i18n';
import { formatDocumentNumber, getDocumentType } from '@/money/accounts/accountNumbers';
import { getPixAccount } from '@/money/accounts/pixAccounts';
import {
  getBankAccount,
  getUserBankAccount,
  isAccountNotFound,
  type LookupResult,
} from '@/money/accounts/receivers';
import { type ConfirmationValue, useQueryValue } from '@/money/resources/confirmationValues';
import { loadIfStale } from '@/money/resources/refresh';
import { resources } from '@/money/resources/resources';
import type { Withdrawal } from './routes';

/** The receiver of a withdrawal, as the back end describes them. */
export interface Receiver {
  owner: string;
  /** Type and number of the identity document. */
  document?: string;
  bank?: string;
  /** The type of the account. For one of the customer's saved accounts it is a translation key. */
  accountType?: string;
  accountNumber?: string;
  /** The type of the Pix key. */
  keyKind?: string;
}

const mapResult = <Account>(
  result: LookupResult<Account>,
  toReceiver: (account: Account) => Receiver,
): LookupResult<Receiver> => (result.ok ? { ok: true, data: toReceiver(result.data) } : result);

function formatDocument(type: string, number: string): string {
  const documentKind = getDocumentType(type, number);
  return `${i18n.t(documentKind)} ${formatDocumentNumber(documentKind, number)}`;
}

type FetchReceiver = (withdrawal: Withdrawal) => Promise<LookupResult<Receiver>>;

const fetchReceiverByGateway: Partial<Record<string, FetchReceiver>> = {
  'bank-transfer-cvu': async ({ bankAccount = '' }) =>
    mapResult(await getBankAccount({ cbuCvuAlias: bankAccount }, true), (account) => ({
      owner: account.ownerName,
      document: formatDocument(account.ownerIdType, account.ownerId),
      bank: account.bankName,
      accountType: account.bankAccountType,
      accountNumber: account.bankAccountNumber,
    })),
  'bank-transfer': async ({ bankAccount }) =>
    mapResult(await getUserBankAccount({ id: Number(bankAccount) }), (account) => ({
      owner: account.ownerName,
      document: formatDocument(account.ownerIdType, account.ownerIdNumber),
      bank: account.bankName,
      accountType: account.bankAccountType,
      accountNumber: account.bankAccountNumber,
    })),
  pix: async ({ pixKey = '' }) =>
    mapResult(await getPixAccount({ pixKey }), ({ accountOwner, pixType }) => ({
      owner: accountOwner,
      keyKind: pixType,
    })),
};

/**
 * Looks up who receives a withdrawal. Each screen asks again, because an old response could name somebody
 * else. The value is null for cash and Mercado Pago, which need no look-up: the receiver is the customer.
 */
export function useReceiver({
  gateway,
  bankAccount,
  pixKey,
}: Withdrawal): ConfirmationValue<Receiver | null> {
  const fetchReceiver = fetchReceiverByGateway[gateway];
  const receiver = useQueryValue(
    {
      queryKey: ['withdrawal receiver', gateway, bankAccount, pixKey],
      queryFn: async () => {
        const result = await fetchReceiver?.({ gateway, bankAccount, pixKey });
        if (!result) return null;
        if (!result.ok && !isAccountNotFound(result)) throw new Error('Nobody could look it up');
        // The saved account may have been deleted on another device: the list must not offer it again.
        if (!result.ok) loadIfStale(resources.bankAccounts, { isOutdated: true });
        return result;
      },
      staleTime: 0,
      refetchOnReconnect: false,
    },
    // Undefined if no account was found.
    (result) => result && (result.data ?? undefined),
    () => i18n.t('receiver_not_found'),
  );
  return { ...receiver, changedKey: 'receiver_has_changed' };
}
