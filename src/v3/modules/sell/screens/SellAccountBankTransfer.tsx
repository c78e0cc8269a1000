import { setData } from '@/api/actions/opsActions';
import { openRoute, useRouteParams } from '@/app/shared/navigation';
import { BankAccountsList } from '@/components/bank/BankAccountsList';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { useStoredBankAccounts } from '@/money/accounts/savedAccounts';
import type { BankAccount } from '@/store/slices/bankAccounts';
import { useAppDispatch } from '@/store/useAppDispatch';

/** Screen for choosing the bank account that receives the money of a sale. */
export default function SellAccountBankTransfer() {
  const dispatch = useAppDispatch();
  const sale = useRouteParams('SellAccountBankTransfer');
  const { accounts, state, retry } = useStoredBankAccounts();
  useNavigationHeaderTitle('wallet_withdraw_cvu_header_title');

  const handleSelect = (account: BankAccount) => {
    dispatch(setData({ accountSelected: account }));
    const isValidated = account.status === 'VAD';
    if (isValidated) openRoute({ name: 'ConfirmCashOutGlobal', params: { ...sale, account } });
  };

  if (state !== 'success') return <LoadingOrError state={state} retry={retry} />;
  return (
    <Page>
      <BankAccountsList
        bankAccounts={accounts}
        onPressItem={handleSelect}
        onPressAddBank={() => openRoute({ name: 'BankAccountForm' })}
      />
    </Page>
  );
}
