import { useQuery } from '@tanstack/react-query';
import { getBankAccounts } from '@/api/actions/bankAccountActions';
import { ApiFacade } from '@/api/services/ApiFacade';
import { appQueryClient } from '@/app/shared/queryClient';
import type { BankAccount } from '@/store/slices/bankAccounts';
import type { AppThunk } from '@/store/store';

export const GET_BANK_ACCOUNTS = 'GetBankAccounts';
export const GET_PIX_KEYS = 'GetPixKeys';

/** The customer's bank accounts, read anew by every screen that opens: they are validated with time. */
export const useGetBankAccounts = () =>
  useQuery({
    queryKey: [GET_BANK_ACCOUNTS],
    queryFn: async () => (await ApiFacade.getApiWalletClient<BankAccount[]>('api/v3/bankaccounts/')).data,
    staleTime: 0,
  });

/** For whoever has changed them: some screens read the list in the store. */
export const readBankAccountsAgain = (): AppThunk<Promise<unknown>> => (dispatch) =>
  Promise.all([
    appQueryClient.invalidateQueries({ queryKey: [GET_BANK_ACCOUNTS] }),
    dispatch(getBankAccounts()),
  ]);

export interface PixKey {
  id: number | string;
  pix_key: string;
  pix_data: { account_owner: string; pix_type: string };
}

/** The Pix keys that the customer has saved. */
export const useGetPixKeys = () =>
  useQuery({
    queryKey: [GET_PIX_KEYS],
    queryFn: async () => (await ApiFacade.getApiWalletClient<{ results: PixKey[] }>('api/v3/pix/keys/')).data,
  });

export const readPixKeysAgain = (): AppThunk<Promise<unknown>> => () =>
  appQueryClient.invalidateQueries({ queryKey: [GET_PIX_KEYS] });
