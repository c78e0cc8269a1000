import { useQuery } from '@tanstack/react-query';
import { writeDocument } from '@/money/accounts/accountNumbers';
import { getPixAccount } from '@/money/accounts/pixAccounts';
import { getBankAccount, getUserBankAccount } from '@/money/accounts/receivers';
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
}

async function findReceiver({
  gateway,
  bankAccount = '',
  pixKey = '',
}: Withdrawal): Promise<Receiver | null> {
  switch (gateway) {
    case 'bank-transfer-cvu': {
      const { data } = await getBankAccount({ cbuCvuAlias: bankAccount });
      return (
        data && {
          owner: data.ownerName,
          document: `${data.ownerIdType} ${writeDocument(data.ownerIdType, data.ownerId)}`,
          bank: data.bankName,
          accountType: data.bankAccountType,
          accountNumber: data.bankAccountNumber,
        }
      );
    }
    case 'bank-transfer': {
      const { data } = await getUserBankAccount({ id: Number(bankAccount) });
      return (
        data && {
          owner: data.ownerName,
          document: `${data.ownerIdType} ${writeDocument(data.ownerIdType, data.ownerIdNumber)}`,
          bank: data.bankName,
          accountType: data.bankAccountType,
          accountNumber: data.bankAccountNumber,
        }
      );
    }
    case 'pix': {
      const { data } = await getPixAccount({ pixKey });
      return data && { owner: data.accountOwner };
    }
    default:
      return null;
  }
}

const LOOKED_UP = ['bank-transfer-cvu', 'bank-transfer', 'pix'];

/** Asked anew by each screen: an answer of yesterday could name somebody else. */
export function useReceiver({ gateway, bankAccount, pixKey }: Withdrawal) {
  const isLookedUp = LOOKED_UP.includes(gateway);
  const { data, isFetching, refetch } = useQuery({
    queryKey: ['withdrawal receiver', gateway, bankAccount, pixKey],
    queryFn: () => findReceiver({ gateway, bankAccount, pixKey }),
    enabled: isLookedUp,
    staleTime: 0,
    gcTime: 0,
    retry: false,
    refetchOnWindowFocus: false,
    refetchOnReconnect: false,
  });
  return {
    receiver: data ?? undefined,
    isLoading: isFetching,
    hasFailed: isLookedUp && !isFetching && !data,
    retry: () => refetch(),
  };
}
