import { Loader } from '@zelto/norvela';
import { useRouteParams } from '@/app/shared/navigation';
import { BankAccountsList } from '@/components/bank/BankAccountsList';
import { Page } from '@/components/Page';
import { Unloaded } from '@/components/Unloaded';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { useBankAccountsList } from './useBankAccountsList';

/** Which of the customer's bank accounts gets the money. */
export default function CashOutAccountBankTransfer() {
  const { gateway } = useRouteParams('CashOutAccountBankTransfer');
  const { isLoading, hasFailed, load, list } = useBankAccountsList(gateway, ({ id }) => String(id));
  useNavigationHeaderTitle('wallet_withdraw_cvu_header_title');
  if (isLoading) return <Loader />;
  if (hasFailed) return <Unloaded onRetry={load} />;
  return (
    <Page>
      <BankAccountsList {...list} />
    </Page>
  );
}
