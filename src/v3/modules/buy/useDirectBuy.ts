import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { createReminder } from '@/api/actions/remindersActions';
import { toRequestNumber } from '@/api/figures';
import { createApi } from '@/api/request/createApi';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { useInitialOperation } from '@/money/begunOperation';
import { useCreateTransaction } from '@/money/creation/useCreateTransaction';
import { calculateTradeCosts, getPriceWithFee } from '@/money/fees';
import { useFees } from '@/money/gateways/useGateways';
import { useConfirmationRate } from '@/money/prices/usePrice';
import { isDeepEqual } from '@/money/resources/confirmationValues';
import { useConfirmationValues } from '@/money/resources/useConfirmationValues';
import { openPaymentPage } from '@/money/transactions/openPaymentPage';
import { postTransactionOrThrow } from '@/money/transactions/transactionsRequests';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import type { Transaction } from '@/store/slices/transactions';
import { ShowConfirmationModalByGateway } from './buyGateways';
import { useAccountBalance, useBuyLimits } from './useBuyLimits';

const CASH = 'mercadopago-cash';

/** Orders a purchase that is paid outside the application, then shows the customer where to pay. */
export function useBuyCryptoDirectBuyAmount() {
  const { t } = useTranslation();
  const { format } = useMoneyFormat();
  const operation = useInitialOperation();
  const params = useRouteParams('BuyCryptoDirectBuyAmount');
  const gateway = params?.gateway ?? operation.gateway ?? '';
  const currency = params?.currency ?? operation.ticker ?? '';
  const { currency: localCurrency } = useAccountBalance();
  const pair = `${currency}_${localCurrency}`;
  const [amount, setAmount] = useState('0');
  const { error, errorText } = useBuyLimits({ gateway, amount, currency });
  const { shown, loadState, isStillValid } = useConfirmationValues({
    fees: useFees({ gateway, action: 'BUY', pair }),
    price: useConfirmationRate(currency, localCurrency),
  });
  const { isCreating, create } = useCreateTransaction();
  const fees = shown?.fees;
  const rate = shown?.price?.buy_rate;
  /** The fees when the dialog was opened. If they change meanwhile, the dialog closes. */
  const [dialogFees, setDialogFees] = useState<typeof fees>();
  if (dialogFees && !isDeepEqual(dialogFees, fees)) setDialogFees(undefined);

  const showPayment = (transaction: Transaction) => {
    const { id, total, currency: paymentCurrency } = transaction;
    // The reminder is needed only later, so nothing waits for this request.
    createReminder({
      deep_link: `/buy/result/${id}`,
      description: t('remember_you_made_a_deposit_of', {
        amount: format({ value: total, currency: paymentCurrency }),
      }),
    }).catch(() => undefined);
    if (gateway === CASH) {
      navigationService.openOverHome({ name: 'BuyCryptoDirectBuyResult', params: { id } });
      return;
    }
    openPaymentPage(transaction);
  };

  const buy = async () => {
    setDialogFees(undefined);
    await create({
      isStillValid,
      send: async () =>
        postTransactionOrThrow(await createApi('CREATE_BUY_TRANSACTION_REQUEST'), {
          txn_type: 'BUY',
          amount: toRequestNumber(amount),
          currency_pair: pair,
          gateway,
          gateway_data: gateway === CASH ? { payment_method: 'paycash' } : {},
        }),
      onDone: showPayment,
      onOutcomeUnknown: () => undefined,
      errorKey: 'cash_in_global_toast_error',
    });
  };

  return {
    currency,
    /**
     * The price including the costs. No confirmation screen follows, so the converted amount must be what the
     * customer receives.
     */
    rate: rate && fees && getPriceWithFee(rate, fees),
    costs: fees && calculateTradeCosts({ amount, moneyTicker: localCurrency, fees }),
    loadState,
    error,
    errorText,
    isCreating,
    isDialogOpen: dialogFees !== undefined,
    closeDialog: () => setDialogFees(undefined),
    setAmount,
    buy,
    next: () => (ShowConfirmationModalByGateway[gateway] ? setDialogFees(fees) : buy()),
  };
}
