import { i18n } from '@/i18n/i18n';
import { kindOfDocument, writeDocument } from '@/money/accounts/accountNumbers';
import { getPixAccount } from '@/money/accounts/pixAccounts';
import { type Found, getBankAccount, getUserBankAccount, isNobody } from '@/money/accounts/receivers';
import { type Fact, useAskedFact } from '@/money/readings/facts';
import { readings } from '@/money/readings/readings';
import { readAgain } from '@/money/readings/refresh';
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

const read = <Data>(found: Found<Data>, describe: (data: Data) => Receiver): Found<Receiver> =>
  found.ok ? { ok: true, data: describe(found.data) } : found;

function describeDocument(type: string, number: string): string {
  const kind = kindOfDocument(type, number);
  return `${i18n.t(kind)} ${writeDocument(kind, number)}`;
}

const lookUps: Partial<Record<string, (withdrawal: Withdrawal) => Promise<Found<Receiver>>>> = {
  'bank-transfer-cvu': async ({ bankAccount = '' }) =>
    read(await getBankAccount({ cbuCvuAlias: bankAccount }, true), (data) => ({
      owner: data.ownerName,
      document: describeDocument(data.ownerIdType, data.ownerId),
      bank: data.bankName,
      accountType: data.bankAccountType,
      accountNumber: data.bankAccountNumber,
    })),
  'bank-transfer': async ({ bankAccount }) =>
    read(await getUserBankAccount({ id: Number(bankAccount) }), (data) => ({
      owner: data.ownerName,
      document: describeDocument(data.ownerIdType, data.ownerIdNumber),
      bank: data.bankName,
      accountType: data.bankAccountType,
      accountNumber: data.bankAccountNumber,
    })),
  pix: async ({ pixKey = '' }) =>
    read(await getPixAccount({ pixKey }), ({ accountOwner, pixType }) => ({
      owner: accountOwner,
      keyKind: pixType,
    })),
};

/**
 * Looks up who receives a withdrawal. Each screen asks again, because an old response could name somebody
 * else. The value is null for cash and Mercado Pago, which need no look-up: the receiver is the customer.
 */
export function useReceiver({ gateway, bankAccount, pixKey }: Withdrawal): Fact<Receiver | null> {
  const lookUp = lookUps[gateway];
  return {
    ...useAskedFact(
      {
        queryKey: ['withdrawal receiver', gateway, bankAccount, pixKey],
        queryFn: async () => {
          const found = await lookUp?.({ gateway, bankAccount, pixKey });
          if (!found) return null;
          if (!found.ok && !isNobody(found)) throw new Error('Nobody could look it up');
          // The saved account may have been deleted on another device: the list must not offer it again.
          if (!found.ok) readAgain(readings.bankAccounts, { isOutdated: true });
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
