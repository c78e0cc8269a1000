import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { createReminder } from '@/api/actions/remindersActions';
import { createApi } from '@/api/request/createApi';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { useBegunOperation } from '@/money/begunOperation';
import { useCreation } from '@/money/creation/useCreation';
import { takeFee } from '@/money/fees';
import { useFees } from '@/money/gateways/useGateways';
import { useRateOfNow } from '@/money/prices/usePrice';
import { isSame } from '@/money/readings/facts';
import { useAgreement } from '@/money/readings/useAgreement';
import { payOutside } from '@/money/transactions/payOutside';
import { postUnlessRefused } from '@/money/transactions/transactionsRequests';
import { useMoney } from '@/money/useMoney';
import type { Transaction } from '@/store/slices/transactions';
import { ShowConfirmationModalByGateway } from './buyGateways';
import { priceWithFee } from './buyModel';
import { useBuyLimits, useOwnMoney } from './useBuyLimits';

const CASH = 'mercadopago-cash';

/** Orders a purchase that is paid outside the application, then shows the customer where to pay. */
export function useBuyCryptoDirectBuyAmount() {
  const { t } = useTranslation();
  const { format } = useMoney();
  const begun = useBegunOperation();
  const params = useRouteParams('BuyCryptoDirectBuyAmount');
  const gateway = params?.gateway ?? begun.gateway ?? '';
  const currency = params?.currency ?? begun.ticker ?? '';
  const { currency: money } = useOwnMoney();
  const pair = `${currency}_${money}`;
  const [amount, setAmount] = useState('0');
  const { error, errorText } = useBuyLimits({ gateway, amount, currency });
  const { shown, reading, holds } = useAgreement({
    fees: useFees({ gateway, action: 'BUY', pair }),
    price: useRateOfNow(currency, money),
  });
  const fees = shown?.fees;
  /** The fees when the dialog was opened. If they change meanwhile, the dialog closes. */
  const [asked, setAsked] = useState<typeof fees>();
  if (asked && !isSame(asked, fees)) setAsked(undefined);
  const rate = shown?.price?.buy_rate;
  const { fee } = takeFee(amount, fees?.fee ?? 0, 'money');
  const { isCreating, create } = useCreation();

  const goOn = (transaction: Transaction) => {
    const { id, total, currency: paidIn } = transaction;
    // The reminder is needed only later, so nothing waits for this request.
    createReminder({
      deep_link: `/buy/result/${id}`,
      description: t('remember_you_made_a_deposit_of', {
        amount: format({ value: total, currency: paidIn }),
      }),
    }).catch(() => undefined);
    if (gateway === CASH) {
      navigationService.openOverHome({ name: 'BuyCryptoDirectBuyResult', params: { id } });
      return;
    }
    payOutside(transaction);
  };
  const buy = async () => {
    setAsked(undefined);
    await create({
      holds,
      send: async () =>
        postUnlessRefused(await createApi('CREATE_BUY_TRANSACTION_REQUEST'), {
          txn_type: 'BUY',
          amount,
          currency_pair: pair,
          gateway,
          gateway_data: gateway === CASH ? { payment_method: 'paycash' } : {},
        }),
      onDone: goOn,
      errorKey: 'cash_in_global_toast_error',
    });
  };

  return {
    currency,
    /** Includes the fee: no confirmation follows, so the converted amount must be what arrives. */
    rate: rate && fees && priceWithFee(rate, fees.fee),
    fees,
    reading,
    /** Formatted, with its currency. */
    fee: format({ value: fee.toFixed(), currency: money }),
    error,
    errorText,
    isCreating,
    isAsking: asked !== undefined,
    stopAsking: () => setAsked(undefined),
    setAmount,
    buy,
    next: () => (ShowConfirmationModalByGateway[gateway] ? setAsked(fees) : buy()),
  };
}
