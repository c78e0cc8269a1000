import { useSelector } from 'react-redux';
import { toRequestNumber } from '@/api/figures';
import { createApi } from '@/api/request/createApi';
import { openRoute, useRouteParams } from '@/app/shared/navigation';
import { GatewayAmount } from '@/components/amount/GatewayAmount';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { useCreateTransaction } from '@/money/creation/useCreateTransaction';
import { useFees } from '@/money/gateways/useGateways';
import { useConfirmationValues } from '@/money/resources/useConfirmationValues';
import { postTransactionOrThrow } from '@/money/transactions/transactionsRequests';
import { openURL } from '@/platform/openURL';
import { accountCurrencySelector } from '@/store/selectors';

/**
 * Screen for the amount of a deposit that is paid on the gateway's own page. There is no confirmation screen,
 * so the customer agrees to the fee here.
 */
export default function CashInAmount() {
  const { gateway } = useRouteParams('CashInAmount');
  const currency = useSelector(accountCurrencySelector);
  const { isStillValid } = useConfirmationValues({ fees: useFees({ gateway, action: 'DEPOSIT' }) });
  const { isCreating, create } = useCreateTransaction();
  useNavigationHeaderTitle('how_do_you_want_to_load_question');

  const confirmCashIn = (amount: string) =>
    create({
      isStillValid,
      send: async () =>
        postTransactionOrThrow(await createApi('CONFIRM_CASH_IN_REQUEST'), {
          txn_type: 'DEPOSIT',
          amount: toRequestNumber(amount),
          currency,
          gateway,
          gateway_data: {},
        }),
      // If the page can't be opened, the transaction's details have a link to it.
      onDone: ({ id, redirect }) =>
        openURL(redirect).catch(() => openRoute({ name: 'ActivityClass', params: { id } })),
      onOutcomeUnknown: () => undefined,
    });

  return (
    <GatewayAmount
      gateway={gateway}
      action="DEPOSIT"
      isBusy={isCreating}
      onContinue={confirmCashIn}
      testID="btn-cash-in-amount-continue"
    />
  );
}
