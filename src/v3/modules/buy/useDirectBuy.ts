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

/** A purchase that is paid outside: the exchange is told of it, and the customer led to where they pay. */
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
  /** The fee over which the dialog has opened. It closes when that changes beneath it. */
  const [asked, setAsked] = useState<typeof fees>();
  if (asked && !isSame(asked, fees)) setAsked(undefined);
  const rate = shown?.price?.buy_rate;
  const { fee } = takeFee(amount, fees?.fee ?? 0, 'money');
  const { isCreating, create } = useCreation();

  const goOn = (transaction: Transaction) => {
    const { id, total, currency: paidIn } = transaction;
    // It comes later anyway: nobody waits for it.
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
    /** With the fee: what is converted must arrive, and no confirmation follows. */
    rate: rate && fees && priceWithFee(rate, fees.fee),
    fees,
    reading,
    /** As it is shown. */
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
