import { Loader } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { navigationService } from '@/app/shared/navigation';
import { showToast } from '@/app/shared/toast';
import { requireValidation } from '@/app/shared/validationPrompt';
import { AccountSheet, type AccountSheetRow } from '@/components/accounts/AccountSheet';
import { BankAccountsList } from '@/components/bank/BankAccountsList';
import { LoadError } from '@/components/LoadError';
import { Page } from '@/components/Page';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { reloadBankAccounts, useDeleteSavedEntry, useGetBankAccounts } from '@/money/accounts/savedAccounts';
import { accountCountrySelector } from '@/store/selectors';
import type { BankAccount } from '@/store/slices/bankAccounts';
import { useAppDispatch } from '@/store/useAppDispatch';
import { bankAccountDetailRows } from '../bankAccountModel';

/** The bank accounts to which the customer can withdraw. */
export default function BankAccounts() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const country = useSelector(accountCountrySelector);
  const { data, isPending, refetch } = useGetBankAccounts();
  const deleteBankAccount = useDeleteSavedEntry('api/v3/bankaccounts/', reloadBankAccounts);
  const [selected, setSelected] = useState<BankAccount>();
  const [isSheetVisible, setSheetVisible] = useState(false);
  useNavigationHeaderTitle('bank_accounts');

  const handleAdd = () => {
    const openForm = () => navigationService.navigate('BankAccountForm');
    return dispatch(requireValidation('short', openForm, 'add_bank'));
  };
  const handleSelect = (account: BankAccount) => {
    setSelected(account);
    setSheetVisible(true);
  };
  const handleDelete = async (id: number) => {
    if (await deleteBankAccount(id)) showToast(t('bank_account_deleted'));
  };

  if (isPending) return <Loader />;
  const sheetRows: AccountSheetRow[] = selected
    ? [
        ...bankAccountDetailRows(selected, country, t),
        {
          icon: 'OldError',
          value: t('delete_banck_acount'),
          onPress: () => handleDelete(selected.id),
          testID: 'btn-delete-bank-account',
        },
      ]
    : [];
  return (
    <Page>
      {data ? (
        <BankAccountsList bankAccounts={data} onPressItem={handleSelect} onPressAddBank={handleAdd} />
      ) : (
        <LoadError onRetry={refetch} />
      )}
      <AccountSheet
        visible={isSheetVisible}
        onClose={() => setSheetVisible(false)}
        icon="Bank"
        label={selected?.bank_name ?? t('bank_accounts')}
        rows={sheetRows}
      />
    </Page>
  );
}
