import { i18n } from '@/i18n/i18n';
import { formatDocumentNumber, kindOfDocument } from '@/money/accounts/accountNumbers';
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

const mapFound = <Data>(
  found: LookupResult<Data>,
  describe: (data: Data) => Receiver,
): LookupResult<Receiver> => (found.ok ? { ok: true, data: describe(found.data) } : found);

function describeDocument(type: string, number: string): string {
  const kind = kindOfDocument(type, number);
  return `${i18n.t(kind)} ${formatDocumentNumber(kind, number)}`;
}

const lookUps: Partial<Record<string, (withdrawal: Withdrawal) => Promise<LookupResult<Receiver>>>> = {
  'bank-transfer-cvu': async ({ bankAccount = '' }) =>
    mapFound(await getBankAccount({ cbuCvuAlias: bankAccount }, true), (data) => ({
      owner: data.ownerName,
      document: describeDocument(data.ownerIdType, data.ownerId),
      bank: data.bankName,
      accountType: data.bankAccountType,
      accountNumber: data.bankAccountNumber,
    })),
  'bank-transfer': async ({ bankAccount }) =>
    mapFound(await getUserBankAccount({ id: Number(bankAccount) }), (data) => ({
      owner: data.ownerName,
      document: describeDocument(data.ownerIdType, data.ownerIdNumber),
      bank: data.bankName,
      accountType: data.bankAccountType,
      accountNumber: data.bankAccountNumber,
    })),
  pix: async ({ pixKey = '' }) =>
    mapFound(await getPixAccount({ pixKey }), ({ accountOwner, pixType }) => ({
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
  const lookUp = lookUps[gateway];
  return {
    ...useQueryValue(
      {
        queryKey: ['withdrawal receiver', gateway, bankAccount, pixKey],
        queryFn: async () => {
          const found = await lookUp?.({ gateway, bankAccount, pixKey });
          if (!found) return null;
          if (!found.ok && !isAccountNotFound(found)) throw new Error('Nobody could look it up');
          // The saved account may have been deleted on another device: the list must not offer it again.
          if (!found.ok) loadIfStale(resources.bankAccounts, { isOutdated: true });
          return found;
        },
        staleTime: 0,
        refetchOnReconnect: false,
      },
      (found) => found && (found.data ?? undefined),
      () => i18n.t('receiver_not_found'),
    ),
    changedKey: 'receiver_has_changed',
  };
}
