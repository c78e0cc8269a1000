import { useQuery } from '@tanstack/react-query';
import { useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { type Change, change } from '@/api/change';
import { pathSegment } from '@/api/pathSegment';
import { requireList } from '@/api/request/answer';
import { ApiFacade } from '@/api/services/ApiFacade';
import { appQueryClient, CHANGES_ANYTIME, refetchQuery } from '@/app/shared/queryClient';
import { showToast } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import type { RootState } from '@/store/rootReducer';
import type { BankAccount } from '@/store/slices/bankAccounts';
import { type AppThunk, store } from '@/store/store';
import { useStoreValue } from '../resources/confirmationValues';
import { reloadChanged } from '../resources/refresh';
import { resources } from '../resources/resources';
import { useResources } from '../resources/useResources';

const GET_BANK_ACCOUNTS = 'GetBankAccounts';
const GET_PIX_KEYS = 'GetPixKeys';

/** Loads the customer's bank accounts, anew for each screen, since they can be validated at any time. */
export const useGetBankAccounts = () =>
  useQuery({
    queryKey: [GET_BANK_ACCOUNTS],
    queryFn: async () => {
      const { data } = await ApiFacade.getApiWalletClient<BankAccount[]>('api/v3/bankaccounts/');
      return requireList(data);
    },
    staleTime: 0,
    meta: CHANGES_ANYTIME,
  });

/** The customer's bank accounts from the store, for flows that send money to one of them. */
export const useStoredBankAccounts = () => ({
  accounts: useSelector((state: RootState) => state.bankAccounts.data),
  ...useResources(resources.bankAccounts),
});

/**
 * The customer's bank account to which money will be sent, as the confirmation screen shows it. Without an
 * `id`, the value is null, because the money isn't sent to a bank account.
 */
export const useStoredBankAccount = (id: BankAccount['id'] | undefined) => ({
  ...useStoreValue(
    ({ bankAccounts }) => {
      if (id === undefined) return null;
      const account = bankAccounts.data.find((candidate) => candidate.id === id);
      if (!account) return undefined;
      const { bank_name, bank_account_type, bank_account_number } = account;
      return { id, bank_name, bank_account_type, bank_account_number };
    },
    id === undefined ? [] : [resources.bankAccounts],
    i18n.t('receiver_not_found'),
  ),
  about: id,
  changedKey: 'receiver_has_changed',
});

/** Loads the bank accounts again after a change, also those in the store, which some screens read. */
export const reloadBankAccounts = (): AppThunk<Promise<unknown>> => () =>
  Promise.all([refetchQuery([GET_BANK_ACCOUNTS]), reloadChanged(resources.bankAccounts)]);

export interface PixKey {
  id: number | string;
  pix_key: string;
  pix_data: { account_owner: string; pix_type: string };
}

/** Loads the Pix keys that the customer has saved. */
export const useGetPixKeys = () =>
  useQuery({
    queryKey: [GET_PIX_KEYS],
    queryFn: async () => {
      const { data } = await ApiFacade.getApiWalletClient<{ results: PixKey[] }>('api/v3/pix/keys/');
      return { results: requireList(data?.results) };
    },
    meta: CHANGES_ANYTIME,
  });

export const reloadPixKeys = (): AppThunk<Promise<unknown>> => () => refetchQuery([GET_PIX_KEYS]);

export const isPixKeySaved = (key: string): boolean =>
  appQueryClient
    .getQueryData<{ results: PixKey[] }>([GET_PIX_KEYS])
    ?.results.some(({ pix_key }) => pix_key === key) ?? false;

const NOT_FOUND = 404;

/**
 * Returns a function that deletes a saved account or key, and resolves to whether this was successful.
 * Repeated presses send one request. A toast shows a refusal.
 */
export function useDeleteSavedEntry(path: string, reload: Change['reload']) {
  const { t } = useTranslation();
  const deletedIds = useRef(new Set<PixKey['id']>());
  return async (id: PixKey['id']): Promise<boolean> => {
    if (deletedIds.current.has(id)) return false;
    deletedIds.current.add(id);
    const outcome = await change({ reload }, async () =>
      ApiFacade.deleteApiWalletClient(`${path}${pathSegment(id)}/`),
    );
    if (outcome.status === 'done') return true;

    deletedIds.current.delete(id);
    if (outcome.status === 'refused') {
      showToast(t('error_bank_account_deleted'));
      // If the entry was already deleted on another device, the list is loaded again.
      if (reload && outcome.failure.status === NOT_FOUND) store.dispatch(reload());
    }
    return false;
  };
}
