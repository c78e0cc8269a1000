import { useRouteParams } from '@/app/shared/navigation';
import { BankAccountsList } from '@/components/bank/BankAccountsList';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { useBankAccountsList } from './useBankAccountsList';

/** Screen for choosing the saved bank account that receives a withdrawal. */
export default function CashOutAccountBankTransfer() {
  const { gateway } = useRouteParams('CashOutAccountBankTransfer');
  const { state, retry, list } = useBankAccountsList(gateway, ({ id }) => String(id));
  useNavigationHeaderTitle('wallet_withdraw_cvu_header_title');

  if (state !== 'success') return <LoadingOrError state={state} retry={retry} />;
  return (
    <Page>
      <BankAccountsList {...list} />
    </Page>
  );
}
