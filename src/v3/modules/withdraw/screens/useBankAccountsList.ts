import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { getBankAccounts } from '@/api/actions/bankAccountActions';
import { navigationService, openRoute } from '@/app/shared/navigation';
import type { RootState } from '@/store/rootReducer';
import type { BankAccount } from '@/store/slices/bankAccounts';
import type { AppDispatch } from '@/store/store';

/** The customer's saved accounts, for a list that leads on to the amount. `nameOf` is how the gateway wants one named. */
export function useBankAccountsList(gateway: string, nameOf: (account: BankAccount) => string) {
  const dispatch = useDispatch<AppDispatch>();
  const { data, isLoading, error } = useSelector((state: RootState) => state.bankAccounts);
  useEffect(() => {
    dispatch(getBankAccounts());
  }, [dispatch]);
  return {
    isLoading,
    hasFailed: Boolean(error) && data.length === 0,
    load: () => dispatch(getBankAccounts()),
    list: {
      bankAccounts: data,
      onPressItem: (account: BankAccount) => {
        if (account.status !== 'VAD') return;
        navigationService.navigate('CashOutAmount', { gateway, bankAccount: nameOf(account) });
      },
      onPressAddBank: () => openRoute({ name: 'BankAccountForm' }),
    },
  };
}
