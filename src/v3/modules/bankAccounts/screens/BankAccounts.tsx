import { Loader } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch, useSelector } from 'react-redux';
import { navigationService } from '@/app/shared/navigation';
import { showToast } from '@/app/shared/toast';
import { requireValidation } from '@/app/shared/validationPrompt';
import { AccountSheet } from '@/components/accounts/AccountSheet';
import { BankAccountsList } from '@/components/bank/BankAccountsList';
import { LoadError } from '@/components/LoadError';
import { Page } from '@/components/Page';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { reloadBankAccounts, useDeleteSavedEntry, useGetBankAccounts } from '@/money/accounts/savedAccounts';
import { accountCountrySelector } from '@/store/selectors';
import type { BankAccount } from '@/store/slices/bankAccounts';
import type { AppDispatch } from '@/store/store';
import { bankAccountDetailRows } from '../bankAccountModel';

/** The bank accounts to which the customer can withdraw. */
export default function BankAccounts() {
  const { t } = useTranslation();
  const dispatch = useDispatch<AppDispatch>();
  const country = useSelector(accountCountrySelector);
  const { data, isPending, refetch } = useGetBankAccounts();
  const deleteBankAccount = useDeleteSavedEntry('api/v3/bankaccounts/', reloadBankAccounts);
  const [selected, setSelected] = useState<BankAccount>();
  const [isSheetVisible, setSheetVisible] = useState(false);
  useNavigationHeaderTitle('bank_accounts');

  if (isPending) return <Loader />;
  const add = () =>
    dispatch(requireValidation('short', () => navigationService.navigate('BankAccountForm'), 'add_bank'));
  const remove = async (id: number) => {
    if (await deleteBankAccount(id)) showToast(t('bank_account_deleted'));
  };
  return (
    <Page>
      {data ? (
        <BankAccountsList
          bankAccounts={data}
          onPressItem={(account) => {
            setSelected(account);
            setSheetVisible(true);
          }}
          onPressAddBank={add}
        />
      ) : (
        <LoadError onRetry={refetch} />
      )}
      <AccountSheet
        visible={isSheetVisible}
        onClose={() => setSheetVisible(false)}
        icon="Bank"
        label={selected?.bank_name ?? t('bank_accounts')}
        rows={
          selected
            ? [
                ...bankAccountDetailRows(selected, country, t),
                {
                  icon: 'OldError',
                  value: t('delete_banck_acount'),
                  onPress: () => remove(selected.id),
                  testID: 'btn-delete-bank-account',
                },
              ]
            : []
        }
      />
    </Page>
  );
}
