import { useQuery } from '@tanstack/react-query';
import { i18n } from '@/i18n/i18n';
import { kindOfDocument, writeDocument } from '@/money/accounts/accountNumbers';
import { getPixAccount } from '@/money/accounts/pixAccounts';
import { type Found, getBankAccount, getUserBankAccount, isNobody } from '@/money/accounts/receivers';
import { readings } from '@/money/readings/readings';
import { readAgain } from '@/money/readings/refresh';
import type { Withdrawal } from './routes';

/** Who gets the money, as the back end knows them. */
interface Receiver {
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
    read(await getBankAccount({ cbuCvuAlias: bankAccount }), (data) => ({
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

/** Asked anew by each screen: an answer of yesterday could name somebody else. */
export function useReceiver({ gateway, bankAccount, pixKey }: Withdrawal) {
  const lookUp = lookUps[gateway];
  const { data, isFetching, refetch } = useQuery({
    queryKey: ['withdrawal receiver', gateway, bankAccount, pixKey],
    queryFn: async () => {
      const found = await lookUp?.({ gateway, bankAccount, pixKey });
      // One that was deleted on another device isn't offered again.
      if (found && isNobody(found)) readAgain(readings.bankAccounts, { isOutdated: true });
      return found ?? null;
    },
    enabled: lookUp !== undefined,
    staleTime: 0,
    gcTime: 0,
    retry: false,
    refetchOnWindowFocus: false,
    refetchOnReconnect: false,
  });
  return {
    receiver: data?.data ?? undefined,
    isLoading: isFetching,
    hasFailed: lookUp !== undefined && !isFetching && !data?.ok,
    isNobody: !isFetching && Boolean(data && isNobody(data)),
    retry: () => refetch(),
  };
}
