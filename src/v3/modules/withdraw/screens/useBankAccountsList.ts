import { navigationService, openRoute } from '@/app/shared/navigation';
import { useStoredBankAccounts } from '@/money/accounts/savedAccounts';
import type { BankAccount } from '@/store/slices/bankAccounts';

/**
 * Returns the customer's saved accounts as props for a list. Choosing an account opens the amount screen.
 * `nameOf` returns the id or number by which the gateway identifies an account.
 */
export function useBankAccountsList(gateway: string, nameOf: (account: BankAccount) => string) {
  const { accounts, state, retry } = useStoredBankAccounts();
  return {
    state,
    retry,
    list: {
      bankAccounts: accounts,
      onPressItem: (account: BankAccount) => {
        if (account.status !== 'VAD') return;
        navigationService.navigate('CashOutAmount', { gateway, bankAccount: nameOf(account) });
      },
      onPressAddBank: () => openRoute({ name: 'BankAccountForm' }),
    },
  };
}
