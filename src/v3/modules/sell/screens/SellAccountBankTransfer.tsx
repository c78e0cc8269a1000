import { Loader } from '@zelto/norvela';
import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { getBankAccounts } from '@/api/actions/bankAccountActions';
import { setData } from '@/api/actions/opsActions';
import { openRoute, useRouteParams } from '@/app/shared/navigation';
import { BankAccountsList } from '@/components/bank/BankAccountsList';
import { Page } from '@/components/Page';
import { Unloaded } from '@/components/Unloaded';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import type { RootState } from '@/store/rootReducer';
import type { AppDispatch } from '@/store/store';

/** The customer's bank account that receives the money of a sale. */
export default function SellAccountBankTransfer() {
  const dispatch = useDispatch<AppDispatch>();
  const sale = useRouteParams('SellAccountBankTransfer');
  const { data, isLoading, error } = useSelector((state: RootState) => state.bankAccounts);
  useNavigationHeaderTitle('wallet_withdraw_cvu_header_title');
  useEffect(() => {
    dispatch(getBankAccounts());
  }, [dispatch]);

  if (isLoading) return <Loader />;
  if (error && !data?.length) return <Unloaded onRetry={() => dispatch(getBankAccounts())} />;
  return (
    <Page>
      <BankAccountsList
        bankAccounts={data ?? []}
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
