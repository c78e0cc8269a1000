import { useQuery } from '@tanstack/react-query';
import { useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { type Change, change } from '@/api/change';
import { pathSegment } from '@/api/pathSegment';
import { listOf } from '@/api/request/answer';
import { ApiFacade } from '@/api/services/ApiFacade';
import { appQueryClient, FOLLOWS_NEWS, readChanged } from '@/app/shared/queryClient';
import { showToast } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import type { RootState } from '@/store/rootReducer';
import type { BankAccount } from '@/store/slices/bankAccounts';
import { type AppThunk, store } from '@/store/store';
import { useStoredFact } from '../readings/facts';
import { readings } from '../readings/readings';
import { renew } from '../readings/refresh';
import { useReadings } from '../readings/useReadings';

const GET_BANK_ACCOUNTS = 'GetBankAccounts';
const GET_PIX_KEYS = 'GetPixKeys';

/** The customer's bank accounts. Each screen loads them again, since they can be validated at any time. */
export const useGetBankAccounts = () =>
  useQuery({
    queryKey: [GET_BANK_ACCOUNTS],
    queryFn: async () =>
      listOf((await ApiFacade.getApiWalletClient<BankAccount[]>('api/v3/bankaccounts/')).data),
    staleTime: 0,
    meta: FOLLOWS_NEWS,
  });

/** The customer's bank accounts from the store, for flows that send money to one of them. */
export const useOwnAccounts = () => ({
  accounts: useSelector((state: RootState) => state.bankAccounts.data),
  ...useReadings(readings.bankAccounts),
});

/**
 * The customer's bank account as a confirmation shows it before money is sent there. The value is null
 * without an `id`, because the money then goes elsewhere.
 */
export const useOwnAccount = (id: BankAccount['id'] | undefined) => ({
  ...useStoredFact(
    ({ bankAccounts }) => {
      if (id === undefined) return null;
      const account = bankAccounts.data.find((candidate) => candidate.id === id);
      if (!account) return undefined;
      const { bank_name, bank_account_type, bank_account_number } = account;
      return { id, bank_name, bank_account_type, bank_account_number };
    },
    id === undefined ? [] : [readings.bankAccounts],
    i18n.t('receiver_not_found'),
  ),
  about: id,
  changedKey: 'receiver_has_changed',
});

/** Loads the bank accounts again after a change, also those in the store, which some screens read. */
export const readBankAccountsAgain = (): AppThunk<Promise<unknown>> => () =>
  Promise.all([readChanged([GET_BANK_ACCOUNTS]), renew(readings.bankAccounts)]);

export interface PixKey {
  id: number | string;
  pix_key: string;
  pix_data: { account_owner: string; pix_type: string };
}

/** The Pix keys that the customer has saved. */
export const useGetPixKeys = () =>
  useQuery({
    queryKey: [GET_PIX_KEYS],
    queryFn: async () => {
      const { data } = await ApiFacade.getApiWalletClient<{ results: PixKey[] }>('api/v3/pix/keys/');
      return { results: listOf(data?.results) };
    },
    meta: FOLLOWS_NEWS,
  });

export const readPixKeysAgain = (): AppThunk<Promise<unknown>> => () => readChanged([GET_PIX_KEYS]);

export const isPixKeySaved = (key: string): boolean =>
  appQueryClient
    .getQueryData<{ results: PixKey[] }>([GET_PIX_KEYS])
    ?.results.some(({ pix_key }) => pix_key === key) ?? false;

const NOT_FOUND = 404;

/**
 * Returns a function that deletes a saved account or key. Repeated presses send one request. The customer is
 * told if the deletion fails.
 */
export function useDeletion(address: string, readAgain: Change['readAgain']) {
  const { t } = useTranslation();
  const gone = useRef(new Set<PixKey['id']>());
  return async (id: PixKey['id']): Promise<boolean> => {
    if (gone.current.has(id)) return false;
    gone.current.add(id);
    const outcome = await change({ readAgain }, async () =>
      ApiFacade.deleteApiWalletClient(`${address}${pathSegment(id)}/`),
    );
    if (outcome.ended !== 'done') gone.current.delete(id);
    if (outcome.ended === 'refused') {
      showToast(t('error_bank_account_deleted'));
      // If the entry was already deleted on another device, the list is loaded again.
      if (readAgain && outcome.failure.status === NOT_FOUND) store.dispatch(readAgain());
    }
    return outcome.ended === 'done';
  };
}
