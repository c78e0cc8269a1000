import { useDispatch } from 'react-redux';
import { setData } from '@/api/actions/opsActions';
import { openRoute, useRouteParams } from '@/app/shared/navigation';
import { BankAccountsList } from '@/components/bank/BankAccountsList';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { useStoredBankAccounts } from '@/money/accounts/savedAccounts';

/** Screen for choosing the bank account that receives the money of a sale. */
export default function SellAccountBankTransfer() {
  const dispatch = useDispatch();
  const sale = useRouteParams('SellAccountBankTransfer');
  const { accounts, state, retry } = useStoredBankAccounts();
  useNavigationHeaderTitle('wallet_withdraw_cvu_header_title');
  if (state !== 'success') return <LoadingOrError state={state} retry={retry} />;
  return (
    <Page>
      <BankAccountsList
        bankAccounts={accounts}
        onPressItem={(account) => {
          dispatch(setData({ accountSelected: account }));
          if (account.status === 'VAD')
            openRoute({ name: 'ConfirmCashOutGlobal', params: { ...sale, account } });
        }}
        onPressAddBank={() => openRoute({ name: 'BankAccountForm' })}
      />
    </Page>
  );
}
