import { navigationService, openRoute } from '@/app/shared/navigation';
import { useStoredBankAccounts } from '@/money/accounts/savedAccounts';
import type { BankAccount } from '@/store/slices/bankAccounts';

/**
 * Returns the customer's saved accounts as props for a list. Choosing an account opens the amount screen.
 * `getAccountKey` returns the id or number by which the gateway identifies an account.
 */
export function useBankAccountsList(gateway: string, getAccountKey: (account: BankAccount) => string) {
  const { accounts, state, retry } = useStoredBankAccounts();
  return {
    state,
    retry,
    list: {
      bankAccounts: accounts,
      onPressItem: (account: BankAccount) => {
        const isValidated = account.status === 'VAD';
        if (!isValidated) return;
        navigationService.navigate('CashOutAmount', { gateway, bankAccount: getAccountKey(account) });
      },
      onPressAddBank: () => openRoute({ name: 'BankAccountForm' }),
    },
  };
}
