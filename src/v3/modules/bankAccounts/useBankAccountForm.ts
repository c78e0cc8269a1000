import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { change } from '@/api/change';
import { ApiFacade } from '@/api/services/ApiFacade';
import { useCloseScreen } from '@/app/shared/navigation';
import { showToast } from '@/app/shared/toast';
import { reloadBankAccounts } from '@/money/accounts/savedAccounts';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import type { RootState } from '@/store/rootReducer';
import { store } from '@/store/store';
import {
  type BankAccountFormValues,
  createBankAccountRequest,
  type FormField,
  getFieldsByCountry,
  getIdTypes,
  getOwnerName,
  isComplete,
  isSaved,
} from './bankAccountModel';

interface ThirdPartyBank {
  name: string;
  code: string;
}

/** Loads the banks of a country and their codes. `isNeeded` is false for forms without a list of banks. */
function useGetThirdPartyBanks(country: string, isNeeded: boolean) {
  return useQuery({
    queryKey: ['GetThirdPartyBanks', country],
    queryFn: async () => {
      const response = await ApiFacade.getApiWalletClient<ThirdPartyBank[]>(
        'api/v3/bankaccounts/bankservice/',
        { params: { country } },
      );
      return response.data;
    },
    enabled: isNeeded,
    gcTime: 0,
  });
}

/** State of the form for a new bank account, and the request that saves the account. */
export function useBankAccountForm() {
  const { t } = useTranslation();
  // The country of the customer's account decides which fields the form has.
  const account = useResources(resources.account);
  const owner = useSelector((state: RootState) => state.account.data);
  const [values, setValues] = useState<BankAccountFormValues>({});
  const [isSending, setSending] = useState(false);
  const closeScreen = useCloseScreen();

  const country = owner.country ?? '';
  const fields = getFieldsByCountry(country);
  const needsBanks = fields.some(({ control }) => control === 'bank');
  const banks = useGetThirdPartyBanks(country, needsBanks);

  const send = async () => {
    setSending(true);
    const outcome = await change({ reload: reloadBankAccounts }, () =>
      ApiFacade.postApiWalletClient('api/v3/bankaccounts/', createBankAccountRequest(owner, values)),
    );
    setSending(false);
    if (outcome.status === 'refused') showToast(t('error_bank_account_created'));
    if (outcome.status === 'done') {
      showToast(t('bank_account_created'));
      closeScreen();
    }
    if (outcome.status === 'unknown') {
      // The response was lost. The list of accounts that was loaded afterwards shows whether this account was
      // added.
      const { data: reloadedAccounts } = store.getState().bankAccounts;
      if (isSaved(values, reloadedAccounts)) closeScreen();
    }
  };

  return {
    account,
    country,
    fields,
    values,
    change: ({ field, parse }: FormField, text: string) =>
      setValues((previous) => ({ ...previous, [field]: parse(text, previous[field]) })),
    banks: banks.data ?? [],
    areBanksMissing: needsBanks && banks.isError,
    loadBanks: banks.refetch,
    ownerName: getOwnerName(owner),
    idNumber: owner.id_number ?? '',
    idType: getIdTypes(country),
    isLoading: isSending || (needsBanks && banks.isPending),
    isDisabled: !isComplete(fields, values),
    send,
  };
}
