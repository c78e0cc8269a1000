import { i18n } from '@/i18n/i18n';
import { kindOfDocument, writeDocument } from '@/money/accounts/accountNumbers';
import { getPixAccount } from '@/money/accounts/pixAccounts';
import { type Found, getBankAccount, getUserBankAccount, isNobody } from '@/money/accounts/receivers';
import { type Fact, useAskedFact } from '@/money/readings/facts';
import { readings } from '@/money/readings/readings';
import { readAgain } from '@/money/readings/refresh';
import type { Withdrawal } from './routes';

/** Who gets the money, as the back end knows them. */
export interface Receiver {
  owner: string;
  /** Kind and number. */
  document?: string;
  bank?: string;
  /** Kind of the account; a translation key where it is one of the customer's own. */
  accountType?: string;
  accountNumber?: string;
  /** Of a Pix key. */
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

/** Asked anew by each screen: an answer of yesterday could name somebody else. Null where the money is fetched by its owner. */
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
          // One that was deleted on another device isn't offered again.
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
